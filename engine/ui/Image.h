#pragma once

#include <string>

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Box.h"

ENUM(ImageFit, stretch, contain, cover)
ENUM(FillFrom, left, right, bottom, top, clockwise, counterclockwise)

// A sprite that fills its box, or a plain rectangle of its colour. With neither sprite nor colour
// it shows nothing: an icon that the code chooses later.
//
//   <Image sprite="panel" width="600" height="400"/>      keeps the sprite's borders by itself
//   <Image sprite="icon_ruby" height="64"/>               as wide as its shape asks for
//   <Image sprite="gauge_fill" fill="0.3"/>               the left third of it
//   <Image color="#000000a0" anchor="fill"/>              darkens what lies below
class Image : public Drawable, public Measured {
 public:
  SpritePtr sprite = nullptr;
  // How a sprite that keeps no borders meets a box of another shape.
  ImageFit fit = ImageFit::stretch;
  // How much of it shows, from 0 to 1, and from which side; around its middle, from the top.
  float fill = 1;
  FillFrom fillFrom = FillFrom::left;
  // Without its colours: something that cannot be had.
  bool isGrey = false;
  // Taps do not reach what lies below it.
  bool blocksPointer = true;
  FIELDS_OF(Drawable, sprite, fit, fill, fillFrom, isGrey, blocksPointer)

  void SetSprite(SpritePtr value);
  void SetSprite(const std::string& name) { SetSprite(Sprites::Get(name)); }

  // Whether there is anything to see.
  bool IsVisible() const;

  void Draw(Painter& painter) override;
  Vec2 WantedSize(float width) override;

 protected:
  void OnAttach() override;

 private:
  void DrawFilled(Painter& painter) const;
  // The area cut to that size along its fill, from the side where the fill begins.
  Rect Part(Rect area, Vec2 size) const;
  void DrawWhole(Painter& painter, const Rect& area) const;
  void DrawAround(Painter& painter, const Rect& area) const;
};
