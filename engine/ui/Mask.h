#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

// What stands below it shows, and takes taps, only within its box. With a shape it also shows only
// where that sprite, stretched over the box, is solid.
class Mask : public Drawable {
 public:
  SpritePtr shape = nullptr;
  FIELDS_OF(Drawable, shape)

  void Draw(Painter& painter) override;
  void DrawOver(Painter& painter) override;

 protected:
  void OnAttach() override;

 private:
  // What was begun in this frame, to end just that.
  SpritePtr drawnShape = nullptr;
};
