#pragma once

#include <optional>

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

// A sprite on the field, or a plain rectangle of its colour:
//
//   <SpriteView size="96 10" pivot="0 0.5" color="#ef476f"/>
class SpriteView : public Drawable {
 public:
  SpritePtr sprite = nullptr;
  // In canvas units; the sprite's own size when not given. Alone it makes the rectangle.
  std::optional<Vec2> size;
  // Another point than the sprite's own that stands on the object's position, as a fraction from
  // the lower left: "0 0.5" for a bar that fills to the right when its object is scaled.
  std::optional<Vec2> pivot;
  bool isMirrored = false;
  // Lays the sprite side by side over the size instead of stretching it; it must be one that
  // repeats. The offset, in sprites, scrolls it.
  bool isTiled = false;
  Vec2 offset;
  FIELDS_OF(Drawable, sprite, size, pivot, isMirrored, isTiled, offset)

  // What it covers, in the object's own space, in canvas units.
  Rect Area() const;
  void Draw(Painter& painter) override;
};
