/*
 * Turns shapes given in nested spaces into triangles in pixels for a DrawTarget. Transforms, tints
 * and clips are stacks whose top already combines everything below, so drawing looks only at the
 * top and a pop returns to the one before. The drawing methods stop early if IsNothingSeen;
 * otherwise ToPixels fills inPixels and Send hands that buffer on, a second time for a glow. Each
 * call overwrites inPixels, so ToPixels has to come before whatever reads it.
 */
#include "engine/draw/Painter.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/draw/SoftQuad.h"

namespace {

// Twice the triangle's area; the factor cancels out where Reduced divides one by another.
float Area(Vec2 a, Vec2 b, Vec2 c) {
  return std::abs((b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y));
}

// Drawn much smaller than it is, a picture would glitter: a reduced one takes its place.
const TexturePtr& Reduced(const TexturePtr& texture, const DrawVertex& a, const DrawVertex& b,
                          const DrawVertex& c) {
  constexpr float mostTexelsPerPixel = 1.8f;
  const TexturePtr* fitting = &texture;
  const float pixels = Area(a.position, b.position, c.position);
  if (pixels <= 0) return texture;
  // Texels per pixel along one side, hence the root. A picture of 400 by 400 on 100 by 100 pixels
  // gives 4, is halved to 2, still above 1.8, and halved again to 1.
  float texels = std::sqrt(Area(a.uv, b.uv, c.uv) * static_cast<float>(texture->Width()) *
                           static_cast<float>(texture->Height()) / pixels);
  for (; texels > mostTexelsPerPixel && std::min((*fitting)->Width(), (*fitting)->Height()) > 1;
       texels /= 2)
    fitting = &(*fitting)->Half();
  return *fitting;
}

// A sprite stretched over a rectangle: one quad, or up to nine when it keeps its borders.
class Stretched : public CornerGrid {
 public:
  Stretched(const Sprite& sprite, const Rect& area, Color color) {
    const Vec2 size = sprite.Size();
    const Insets& border = sprite.Border();
    const Stops across(area.x, area.width, size.x, border.left, border.right);
    // The picture's rows run down from its top while y runs up, so this side starts at Top and has
    // a negative length.
    const Stops down(area.Top(), -area.height, size.y, border.top, border.bottom);
    Fill(down.count, across.count, [&](size_t row, size_t column) {
      return DrawVertex{{across.places[column], down.places[row]},
                        {across.shares[column], down.shares[row]},
                        color};
    });
  }

 private:
  // Where the pieces of the sprite meet along one side of the area, and in the picture.
  struct Stops {
    std::array<float, 4> places, shares;
    size_t count = 0;

    Stops(float start, float length, float size, float first, float last) {
      // Over a length of 100, a sprite 40 wide with borders of 10 gets the places 0, 10, 90, 100
      // and the shares 0, 0.25, 0.75, 1. Over a length of 12 the borders shrink by 0.6 and meet at
      // 6.
      const float room = std::abs(length);
      // Too narrow for both borders, they shrink alike.
      const float shrunk = first + last > room ? room / (first + last) : 1;
      const float sign = length < 0 ? -1.f : 1.f;
      Add(start, 0);
      // A border of zero adds no stop, so a sprite without borders has just four corners, which
      // Settle counts on.
      if (first > 0 && size > 0) Add(start + first * shrunk * sign, first / size);
      if (last > 0 && size > 0) Add(start + length - last * shrunk * sign, 1 - last / size);
      Add(start + length, 1);
    }
    void Add(float place, float share) {
      places[count] = place;
      shares[count++] = share;
    }
  };
};

}  // namespace

Painter::Painter(DrawTarget& target)
    : target(target),
      transforms{{}},
      tints{{}},
      clips{{0, 0, static_cast<float>(target.Width()), static_cast<float>(target.Height())}} {}

void Painter::Push(const Affine& transform) { transforms.push_back(transforms.back() * transform); }
void Painter::Pop() { transforms.pop_back(); }
void Painter::PushTint(Color tint) { tints.push_back(tints.back() * tint); }
void Painter::PopTint() { tints.pop_back(); }

void Painter::PushWhole(float alpha) {
  Color tint = tints.back();
  alpha *= tint.a;
  // With a tint alpha of 0.5, an alpha of 0.5 makes a layer that is laid down at 0.25, while its
  // contents are drawn with alpha 1. What is solid or unseen gets no layer, and the 1 in wholes
  // tells PopWhole so, whatever the clip is by then.
  const bool isFaint = alpha > 0 && alpha < 1 && !IsNothingSeen();
  if (isFaint) target.PushLayer();
  wholes.push_back(isFaint ? alpha : 1);
  tint.a = alpha > 0 ? 1 : 0;
  tints.push_back(tint);
}

void Painter::PopWhole() {
  tints.pop_back();
  if (wholes.back() < 1) target.PopLayer(wholes.back());
  wholes.pop_back();
}

void Painter::PushClip(const Rect& area) {
  Vec2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
  for (const Vec2 corner : {Vec2{area.x, area.y}, Vec2{area.Right(), area.y},
                            Vec2{area.x, area.Top()}, Vec2{area.Right(), area.Top()}}) {
    const Vec2 place = Transform() * corner;
    low = {std::min(low.x, place.x), std::min(low.y, place.y)};
    high = {std::max(high.x, place.x), std::max(high.y, place.y)};
  }
  // The pixels that a rectangle drawn there would cover, whatever the rounding errors.
  const auto exact = [](float place) { return std::round(place * 256) / 256; };
  // A pixel counts when its centre lies inside or exactly on the left or upper edge: a left side
  // at 10.5 keeps column 10, one at 10.6 begins with 11. Rows round the other way because y still
  // runs up here: a top at 10.5 becomes 11 and keeps row 10.
  const auto column = [&](float x) { return std::ceil(exact(x) - 0.5f); };
  const auto row = [&](float y) { return std::floor(exact(y) + 0.5f); };
  const Vec2 start{column(low.x), row(low.y)};
  clips.push_back(
      clips.back().Cut({start.x, start.y, column(high.x) - start.x, row(high.y) - start.y}));
  ApplyClip();
}

void Painter::PopClip() {
  clips.pop_back();
  ApplyClip();
}

void Painter::ApplyClip() {
  const Rect& clip = clips.back();
  // One that shows nothing may lie anywhere.
  if (!(clip.width > 0 && clip.height > 0)) return target.SetClip(0, 0, 0, 0);
  // On a target 600 high, a clip from 100 to 250 above the bottom begins 350 below the top.
  target.SetClip(static_cast<int>(clip.x), target.Height() - static_cast<int>(clip.Top()),
                 static_cast<int>(clip.width), static_cast<int>(clip.height));
}

void Painter::PushMask() { target.PushLayer(); }

void Painter::PopMask(const Sprite& shape, const Rect& area) {
  // What lies in the layer has its tint already, so the shape is given none.
  const Stretched stretched(shape, area, {});
  ToPixels(stretched.Vertices(), {});
  target.PopLayer(shape.Pixels(), inPixels, stretched.Indices());
}

void Painter::DrawRect(const Rect& area, Color color) {
  DrawQuad(Texture::White(), {{{{area.x, area.Top()}, {0, 0}, color},
                               {{area.Right(), area.Top()}, {1, 0}, color},
                               {{area.Right(), area.y}, {1, 1}, color},
                               {{area.x, area.y}, {0, 1}, color}}});
}

void Painter::DrawQuad(const TexturePtr& texture, const std::array<DrawVertex, 4>& corners,
                       Blend blend) {
  constexpr std::array<uint16_t, 6> triangles{0, 1, 2, 0, 2, 3};
  DrawTriangles(texture, corners, triangles, blend);
}

void Painter::DrawSprite(const Sprite& sprite, const Rect& area, Color color) {
  if (IsNothingSeen()) return;
  const Stretched stretched(sprite, area, color);
  // A sliced sprite's borders are not stretched with the area, so its own size chooses the pixels.
  const TexturePtr& texture = PixelsOf(sprite, sprite.IsSliced() ? sprite.Size() : area.Size());
  ToPixels(stretched.Vertices(), tints.back());
  Settle(*texture);
  Send(texture, stretched.Indices(), Blend::Normal);
}

const TexturePtr& Painter::PixelsOf(const Sprite& sprite, Vec2 size) const {
  const Affine& space = Transform();
  // The lengths of the transformed axes give pixels per unit, in a turned space too. The less
  // enlarged direction decides.
  const float across = std::hypot(space.a, space.b) * std::abs(size.x) / sprite.Size().x;
  const float up = std::hypot(space.c, space.d) * std::abs(size.y) / sprite.Size().y;
  return sprite.Pixels(std::min(across, up) / Sprites::Resolution());
}

void Painter::DrawTriangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                            std::span<const uint16_t> indices, Blend blend) {
  // SendOnce reads the first three indices without asking, so fewer have to stop here.
  if (IsNothingSeen() || indices.size() < 3) return;
  for (const uint16_t index : indices)
    if (index >= vertices.size())
      throw std::out_of_range("a triangle names a corner that was not given");
  ToPixels(vertices, tints.back());
  Send(texture, indices, blend);
}

bool Painter::IsNothingSeen() const {
  return clips.back().width <= 0 || clips.back().height <= 0 || tints.back().a <= 0;
}

void Painter::ToPixels(std::span<const DrawVertex> vertices, Color tint) {
  const float height = static_cast<float>(target.Height());
  inPixels.clear();
  for (const DrawVertex& vertex : vertices) {
    const Vec2 place = Transform() * vertex.position;
    inPixels.push_back({{place.x, height - place.y}, vertex.uv, vertex.color * tint});
  }
}

void Painter::Settle(const Texture& texture) {
  const Affine& space = Transform();
  const float usual = Sprites::Resolution(), tolerance = usual * 0.005f;
  if (space.b != 0 || space.c != 0 || std::abs(space.a - usual) > tolerance ||
      std::abs(space.d - usual) > tolerance)
    return;
  for (DrawVertex& vertex : inPixels)
    vertex.position = {std::round(vertex.position.x), std::round(vertex.position.y)};
  if (inPixels.size() != 4) return;
  // The picture itself has whole pixels, one more or less than its place may have now.
  const Vec2 start = inPixels.front().position;
  Vec2& end = inPixels.back().position;
  const Vec2 whole{static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
  // The corners come row by row: 1 and 3 are the right ones, 2 and 3 the lower. A picture 31
  // pixels wide, placed from 10.4 to 41.6, is rounded to 10 and 42, and its right side then moves
  // to 41 so that texels and pixels match.
  if (std::abs(end.x - start.x - whole.x) <= 1) end.x = inPixels[1].position.x = start.x + whole.x;
  if (std::abs(end.y - start.y - whole.y) <= 1) end.y = inPixels[2].position.y = start.y + whole.y;
}

void Painter::Send(const TexturePtr& texture, std::span<const uint16_t> indices, Blend blend) {
  SendOnce(texture, indices, blend);
  const float glow = glows.back();
  if (glow <= 0 || blend != Blend::Normal) return;
  // This changes inPixels itself, so the normal pass has to be done by now.
  for (DrawVertex& vertex : inPixels) vertex.color = vertex.color * Color{glow, glow, glow, 1};
  SendOnce(texture, indices, Blend::Add);
}

void Painter::SendOnce(const TexturePtr& coloured, std::span<const uint16_t> indices, Blend blend) {
  const TexturePtr& texture = greys > 0 ? coloured->Grey() : coloured;
  // The first triangle chooses the size for the whole call. The uv are shares of the picture, so
  // they fit a reduced one unchanged.
  const TexturePtr& picture =
      Reduced(texture, inPixels[indices[0]], inPixels[indices[1]], inPixels[indices[2]]);
  if (texture->Repeats() || !texture->Reached().Any())
    return target.Triangles(picture, inPixels, indices, blend);

  // Indices before drawn are sent; those from drawn to next still wait, and go out before a soft
  // quad so that the order of drawing holds. An unneeded quad moves on by one triangle only, as a
  // quad may begin at the next. With 18 indices and a soft quad at 6, the target gets 0 to 5, the
  // quad, then 12 to 17.
  size_t drawn = 0;
  for (size_t next = 0; next + 6 <= indices.size();) {
    const SoftQuad quad(*texture, inPixels, indices.subspan(next, 6));
    if (!quad.IsNeeded()) {
      next += 3;
      continue;
    }
    if (drawn < next)
      target.Triangles(picture, inPixels, indices.subspan(drawn, next - drawn), blend);
    target.Triangles(picture, quad.Vertices(), quad.Indices(), blend);
    drawn = next += 6;
  }
  if (drawn < indices.size()) target.Triangles(picture, inPixels, indices.subspan(drawn), blend);
}
