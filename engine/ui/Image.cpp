/*
 * Draws a sprite or a plain rectangle into its box, whole or in part. Draw settles visibility and
 * greying, DrawFilled picks the way by fill and fillFrom: the whole picture, a clipped bar, or a
 * fan of triangles. WantedSize tells the layout how large the picture would like to be, so a
 * sprite of another size has to report the box as changed.
 */
#include "engine/ui/Image.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "engine/content/ContentType.h"
#include "engine/draw/Painter.h"

COMPONENT(Image)

void Image::OnAttach() { Box::Of(Owner()); }

void Image::SetSprite(SpritePtr value) {
  if (sprite == value) return;
  const Vec2 before = sprite ? sprite->Size() : Vec2(), after = value ? value->Size() : Vec2();
  sprite = value;
  // Sprites of the same size can be swapped without a new layout.
  if (before != after) Box::Of(Owner()).Changed();
}

// Without a sprite the default colour counts as no picture, so a plain rectangle has to have
// another one.
bool Image::IsVisible() const { return color.a > 0 && (sprite || color != Color()); }

Vec2 Image::WantedSize(float room) {
  if (!sprite) return {};
  const Vec2 size = sprite->Size();
  if (sprite->IsSliced() || size.x <= 0 || size.y <= 0) return size;
  // One side given, or too little room: the other side follows.
  const Box& box = Box::Of(Owner());
  // A sprite of 200 x 100 with a box width of 50 gets the scale 0.25 and wants 50 x 25. In a room
  // of 120 it wants 120 x 60, but a larger room never enlarges it. If both sides are given, the
  // width decides here.
  float scale = 1;
  if (box.width)
    scale = *box.width / size.x;
  else if (box.height)
    scale = *box.height / size.y;
  else if (room > 0)
    scale = std::min(1.f, room / size.x);
  return size * scale;
}

void Image::Draw(Painter& painter) {
  if (!IsVisible() || fill <= 0) return;
  if (!isGrey) return DrawFilled(painter);
  painter.PushGrey();
  DrawFilled(painter);
  painter.PopGrey();
}

void Image::DrawFilled(Painter& painter) const {
  const Rect area = Box::Of(Owner()).Area();
  if (fill >= 1) return DrawWhole(painter, area);
  if (fillFrom == FillFrom::clockwise || fillFrom == FillFrom::counterclockwise)
    return DrawAround(painter, area);

  const Rect shown = Part(area, area.Size() * fill);
  // A bar that keeps its ends is shorter, with both of them, rather than cut.
  Rect drawn = area;
  // With ends of 40 each and an area 200 wide, a fill of 0.5 draws the sprite 100 wide with no
  // clip. At 0.3 it is drawn 80 wide, as narrow as its ends allow, and clipped to 60.
  if (sprite && sprite->IsSliced()) {
    const Insets& ends = sprite->Border();
    drawn = Part(area, {std::max(shown.width, ends.left + ends.right),
                        std::max(shown.height, ends.top + ends.bottom)});
  }
  if (drawn == shown) return DrawWhole(painter, drawn);
  painter.PushClip(shown);
  DrawWhole(painter, drawn);
  painter.PopClip();
}

Rect Image::Part(Rect area, Vec2 size) const {
  if (fillFrom == FillFrom::left || fillFrom == FillFrom::right) {
    if (fillFrom == FillFrom::right) area.x = area.Right() - size.x;
    area.width = size.x;
  } else {
    if (fillFrom == FillFrom::top) area.y = area.Top() - size.y;
    area.height = size.y;
  }
  return area;
}

void Image::DrawWhole(Painter& painter, const Rect& area) const {
  if (!sprite) return painter.DrawRect(area, color);
  const Vec2 size = sprite->Size();
  if (fit == ImageFit::stretch || sprite->IsSliced() || size.x <= 0 || size.y <= 0)
    return painter.DrawSprite(*sprite, area, color);

  const float across = area.width / size.x, up = area.height / size.y;
  // A sprite of 100 x 100 in an area of 200 x 50 has the ratios 2 and 0.5: cover draws it 200 x
  // 200 and clips it, contain draws it 50 x 50.
  const Vec2 fitted = size * (fit == ImageFit::cover ? std::max(across, up) : std::min(across, up));
  const Rect place{area.Center().x - fitted.x / 2, area.Center().y - fitted.y / 2, fitted.x,
                   fitted.y};
  const bool isCut = fit == ImageFit::cover;
  if (isCut) painter.PushClip(area);
  painter.DrawSprite(*sprite, place, color);
  if (isCut) painter.PopClip();
}

// A fan of triangles about the middle, whose rim runs along the box's edge.
void Image::DrawAround(Painter& painter, const Rect& area) const {
  const Vec2 center = area.Center(), half = area.Size() * 0.5f;
  const bool isClockwise = fillFrom == FillFrom::clockwise;
  const auto corner = [&](Vec2 at) {
    const Vec2 uv{(at.x - area.x) / area.width, (area.Top() - at.y) / area.height};
    return DrawVertex{at, uv, color};
  };
  // In turns from the top.
  const auto rim = [&](float turn) {
    const float angle = turn * 2 * std::numbers::pi_v<float> * (isClockwise ? 1 : -1);
    const Vec2 way{std::sin(angle), std::cos(angle)};
    // Stretches the direction until its longer part is 1, which puts it on the edge of a square;
    // half then fits that to the box. An eighth of a turn thus meets the upper right corner,
    // whatever the box's shape.
    const float reach = 1 / std::max(std::abs(way.x), std::abs(way.y));
    return corner(center + way * reach * half);
  };

  // At most the middle, the start, four corners and the end: 7 points, and 5 triangles of 3
  // indices.
  std::array<DrawVertex, 7> vertices;
  std::array<uint16_t, 15> indices;
  size_t count = 0, used = 0;
  vertices[count++] = corner(center);
  vertices[count++] = rim(0);
  // Only corners passed before the end are added, so the rim stays straight between its points. A
  // fill of 0.3 passes one corner and makes two triangles.
  for (const float turn : {0.125f, 0.375f, 0.625f, 0.875f})
    if (turn < fill) vertices[count++] = rim(turn);
  vertices[count++] = rim(fill);
  for (size_t i = 2; i < count; ++i) {
    indices[used++] = 0;
    indices[used++] = static_cast<uint16_t>(i - 1);
    indices[used++] = static_cast<uint16_t>(i);
  }
  painter.DrawTriangles(sprite ? sprite->Pixels() : Texture::White(), {vertices.data(), count},
                        {indices.data(), used});
}
