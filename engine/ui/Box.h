#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Fields.h"
#include "engine/core/Math.h"
#include "engine/core/SceneObject.h"
#include "engine/core/TextValue.h"

// Where a box hangs in its parent: two corners as fractions of the parent's size. In templates one
// of center, top, bottom, left, right, top-left, top-right, bottom-left, bottom-right (a point),
// fill, fill-top, fill-bottom, fill-left, fill-right, fill-x, fill-y (it grows with the parent), or
// four numbers. At a point, the box hangs by the same point of its own: "top-right" puts corner
// into corner.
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
  // For a given width, or as wide as it likes for 0. Nothing, where the boxes below shall decide.
  virtual Vec2 WantedSize(float width) = 0;
};

// The place of an object on a screen canvas: a rectangle in canvas units, y up. Everything on a
// canvas has one. It stands where its anchor and size put it, or where the layout of the box above
// puts it; sizes that nobody gave come from the content. Any question about it is answered with all
// changes made so far, in the same call, whether it is active or not.
//
//   <Popup_Sweep width="900" layout="column" gap="20" padding="40" align="stretch">
//     <Text key="sweep_title" size="48"/>
//     <Object layout="row" gap="16">
//       <Image id="icon" width="96" height="96"/>
//       <Text id="info" grow="1"/>
//     </Object>
//     <Button sprite="button_close" isFree="true" anchor="top-right" onClick="OnClickClose"/>
//   </Popup_Sweep>
class Box : public Component, public Placer {
 public:
  Anchor anchor;
  // The point of the box that its position means, as a fraction of its size; also what it turns and
  // scales about.
  Vec2 pivot{0.5f, 0.5f};
  // How far right and up it stands of where its anchor or the layout above puts it. Moving the
  // object changes these.
  float x = 0;
  float y = 0;
  // Not given: as large as its content, or as the anchor stretches it.
  std::optional<float> width;
  std::optional<float> height;
  // What it keeps clear between itself and where it hangs.
  Insets margin;

  // How it arranges the boxes below it.
  BoxLayout layout = BoxLayout::none;
  float gap = 0;
  // What it keeps clear inside for all but the free ones.
  Insets padding;
  // Across the row or column, and along it; stretch along it widens the gaps. In a grid: how boxes
  // stand in their cells, which stretch makes as wide as there is room, and where the grid stands.
  BoxAlign align = BoxAlign::center;
  BoxAlign justify = BoxAlign::start;
  int columns = 1;
  // In a row or column: the share of the space left over that it takes, or gives when there is too
  // little. Those with a width of 0 (in a column, a height) get even parts of it all.
  float grow = 0;
  // Stays out of the layout above it and hangs by its anchor.
  bool isFree = false;
  FIELDS(anchor, pivot, x, y, width, height, margin, layout, gap, padding, align, justify, columns,
         grow, isFree)

  // The object's box; it gets one if it has none.
  static Box& Of(SceneObject& object);

  Vec2 Size();
  void SetSize(Vec2 size);
  // In the object's own space, so that the pivot is at (0, 0).
  Rect Area();
  // In pixels of the picture, from the lower left.
  Rect ScreenArea();
  // From the object's own space.
  Affine ToPixels();
  // Tells that one of the fields above, or the content, has changed. Setters do it by themselves.
  void Changed();

  // --- For scroll views ---

  // Lets what stands in it grow beyond it along these axes, to the right and downwards.
  void LetOverflow(bool alongX, bool alongY);
  // Moves all but the free ones; costs no new layout.
  void SetScroll(Vec2 offset);
  // How large what stands in it is, padding included.
  Vec2 ContentSize();

  void Place() override;
  void MoveTo(Vec3 position) override;
  void Adopt(SceneObject& child) override;
  void ChildrenChanged() override { Changed(); }

 protected:
  void OnAttach() override;
  void OnDestroy() override;

 private:
  friend class BoxArranger;

  Box* Above() const;
  // Those that the layout arranges.
  std::vector<Box*> Arranged() const;
  // Brings its own rectangle and those of its children up to date.
  void Settle();
  void Arrange();
  void Put(const Rect& area);
  // Puts a box where its anchor says.
  void Hang(Box& child, const Rect& room);

  // How large it wants to be in that width, or as wide as it likes for 0.
  Vec2 Wanted(float room);
  // How large its content is there, whatever size it has been given.
  Vec2 ContentIn(float room);
  Vec2 WantedContent(float room);

  struct Wish {
    float room = -1;
    Vec2 size;
  };

  // The layouts' state of change at which it was last brought up to date.
  uint64_t settledAt = 0;
  bool isArranged = false;
  bool hasPlace = false;
  bool isPlacing = false;
  bool overflowsX = false;
  bool overflowsY = false;
  Vec2 size;
  Vec2 content;
  Vec2 scroll;
  // What the layout above gives it, while that is at work.
  Vec2 share;
  // Where the object stands, and what the object was last told.
  Vec3 place;
  Vec3 told;
  // Where it was moved before it ever had a place.
  std::optional<Vec2> moved;
  // Answers kept: as large as it likes, and for the last width asked for.
  Wish freeWish, wish;
};
