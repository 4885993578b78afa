#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"
#include "engine/core/SceneObject.h"
#include "engine/core/TextValue.h"

// Where a box hangs in its parent: two corners as fractions of the parent's size. In templates one
// of center, top, bottom, left, right, top-left, top-right, bottom-left, bottom-right (a point),
// fill, fill-top, fill-bottom, fill-left, fill-right, fill-x, fill-y (it grows with the parent), or
// four numbers.
struct Anchor {
  Vec2 min{0.5f, 0.5f};
  Vec2 max{0.5f, 0.5f};
  bool operator==(const Anchor&) const = default;
};
bool FromText(std::string_view text, Anchor& anchor);

ENUM(BoxLayout, none, row, column, grid)
ENUM(BoxAlign, start, center, end, stretch)

// Something on a box that knows how large it wants to be: a text, an image.
class Measured {
 public:
  virtual ~Measured() = default;
  // For a given width, or as wide as it likes for 0.
  virtual Vec2 WantedSize(float width) = 0;
};

// The place of an object on a screen canvas: a rectangle in canvas units, y up. Everything on a
// canvas has one. It stands where its anchor, offset and size put it, or where the layout of the
// box above puts it; sizes that nobody gave come from the content. Any question about it is
// answered with all changes made so far, in the same call, whether it is active or not.
class Box : public Component, public Placer {
 public:
  Anchor anchor;
  // The point of the box that its position means, as a fraction of its size; also what it turns and
  // scales about.
  Vec2 pivot{0.5f, 0.5f};
  // From the anchor; for an anchor at an edge, positive is still right and up.
  float x = 0;
  float y = 0;
  // Not given: as large as its content, or as the anchor stretches it.
  std::optional<float> width;
  std::optional<float> height;
  // What a stretching anchor leaves free: left, top, right, bottom.
  Insets margin;

  // How it arranges the boxes below it.
  BoxLayout layout = BoxLayout::none;
  float gap = 0;
  Insets padding;
  // Across the row or column, and along it.
  BoxAlign align = BoxAlign::center;
  BoxAlign justify = BoxAlign::start;
  int columns = 1;
  // In a row or column: the share of the space left over that it takes.
  float grow = 0;
  // Stays out of the layout above it and hangs by its anchor.
  bool isFree = false;
  FIELDS(anchor, pivot, x, y, width, height, margin, layout, gap, padding, align, justify, columns,
         grow, isFree)

  Vec2 Size();
  void SetSize(Vec2 size);
  // In the object's own space, so that the pivot is at (0, 0).
  Rect Area();
  // In pixels of the picture, from the lower left.
  Rect ScreenArea();
  // Tells that a field above or the content has changed. Setters do it by themselves.
  void Changed();
};
