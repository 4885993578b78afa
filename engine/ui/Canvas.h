#pragma once

#include <vector>

#include "engine/draw/Drawable.h"
#include "engine/ui/Box.h"

ENUM(CanvasSpace, screen, field)

// What screen elements stand on. A screen canvas shows at least 1080 x 1920 units on every device;
// what the screen has beyond that makes it wider or taller. A canvas on the field is a piece of the
// world, as large as its box, with 100 units to a world unit.
class Canvas : public Drawable, public Measured {
 public:
  // Later ones lie in front.
  int order = 0;
  CanvasSpace space = CanvasSpace::screen;
  // Stays clear of notches and rounded corners. What shall cover those too reaches beyond the
  // canvas: anchor="fill" margin="-400".
  bool safeArea = false;
  FIELDS_OF(Drawable, order, space, safeArea)

  static constexpr Vec2 leastSize{1080, 1920};

  bool IsOnField() const { return space == CanvasSpace::field; }
  // One that stands on another is a plain part of that.
  bool IsNested() const;
  // From the canvas object's own space to the picture's, from the lower left.
  Affine ToPixels() const;
  // The same for whatever stands on the field, as the main camera shows it.
  static Affine FieldToPixels(const SceneObject& object);
  // From an object's own space, in canvas units, to the field's or to that of its screen canvas.
  static Affine SpaceOf(const SceneObject& object);

  // Where something on this screen canvas has its Position() so that it lies over that point of the
  // field, and back. What flies from there into the HUD begins so:
  //   coin.SetPosition(canvas->FromField(wolf.Position().Flat()));
  Vec2 FromField(Vec2 world) const;
  Vec2 ToField(Vec2 position) const;
  // Before the canvas object's own scale.
  float PixelsPerUnit() const { return PixelsPerUnit(Room()); }
  // Of one that covers that piece of the screen.
  static float PixelsPerUnit(Rect room);

  void Draw(Painter& painter) override;
  Vec2 WantedSize(float width) override;

 protected:
  void OnAttach() override;

 private:
  // The piece of the screen that it covers.
  Rect Room() const;
  // From the positions of what stands on it.
  Affine PositionsToPixels() const;
};
