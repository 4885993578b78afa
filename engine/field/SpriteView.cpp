#include "engine/field/SpriteView.h"

#include "engine/content/ContentType.h"
#include "engine/draw/Painter.h"

COMPONENT(SpriteView)

Rect SpriteView::Area() const {
  if (!sprite && !size) return {};
  const Vec2 extent = size ? *size : sprite->Size();
  const Vec2 middle = pivot.value_or(sprite ? sprite->Pivot() : Vec2{0.5f, 0.5f});
  return {-extent.x * (isMirrored ? 1 - middle.x : middle.x), -extent.y * middle.y, extent.x,
          extent.y};
}

void SpriteView::Draw(Painter& painter) {
  const Rect area = Area();
  if (!sprite) return painter.DrawRect(area, color);
  if (!isTiled && !isMirrored) return painter.DrawSprite(*sprite, area, color);

  const TexturePtr& texture = painter.PixelsOf(*sprite, isTiled ? sprite->Size() : area.Size());
  const Vec2 tiles =
      isTiled ? Vec2{area.width / sprite->Size().x, area.height / sprite->Size().y} : Vec2{1, 1};
  float left = offset.x, right = offset.x + tiles.x;
  // The sprite's foot stands on the area's.
  float bottom = 1 - offset.y, top = bottom - tiles.y;
  if (bottom == 1 && top > -0.01f) {
    // A single row: its foot must not shimmer through at its top.
    const float halfPixel = 0.5f / static_cast<float>(texture->Height());
    bottom -= halfPixel;
    top += halfPixel;
  }
  if (isMirrored) std::swap(left, right);
  painter.DrawQuad(texture, {{{{area.x, area.y}, {left, bottom}, color},
                              {{area.Right(), area.y}, {right, bottom}, color},
                              {{area.Right(), area.Top()}, {right, top}, color},
                              {{area.x, area.Top()}, {left, top}, color}}});
}
