#include "engine/draw/PixelShape.h"

#include <algorithm>
#include <bit>
#include <climits>
#include <cmath>

#include "engine/draw/PictureTiles.h"

namespace {

// Corners meant to meet, but off by a rounding error, meet again on this grid.
constexpr float gridPerPixel = 256;
// Far beyond any picture, near enough to count in.
constexpr float farAway = 1e7f;

// The first pixel whose middle lies at or after the position. Whoever ends there leaves that pixel
// to whoever begins there, so that neighbours neither overlap nor leave a gap.
int FirstPixel(double position) {
  const double from = position - 0.5;
  const int whole = static_cast<int>(from);
  return whole + (from > whole);
}

float OnGrid(float value) {
  const float scaled = value * gridPerPixel;
  return static_cast<float>(static_cast<int64_t>(scaled + (scaled < 0 ? -0.5f : 0.5f))) /
         gridPerPixel;
}

// Bounded, as slivers have slopes beyond all measure.
int64_t Fixed(double value) { return static_cast<int64_t>(std::clamp(value, -1e9, 1e9) * 65536); }

// Rows are read at the last 128th of a texel passed; with this, at the nearest one.
constexpr int64_t halfPlace = 256;

// Blue, green, red, alpha, from 0 to 255, with the alpha multiplied in.
std::array<float, 4> Channels(const Color& color) {
  const float alpha = std::clamp(color.a, 0.f, 1.f), full = alpha * 255;
  return {std::clamp(color.b, 0.f, 1.f) * full, std::clamp(color.g, 0.f, 1.f) * full,
          std::clamp(color.r, 0.f, 1.f) * full, full};
}

}  // namespace

uint32_t ToPixel(const Color& color) {
  const auto channels = Channels(color);
  uint32_t pixel = 0;
  for (int i = 0; i < 4; ++i) pixel |= static_cast<uint32_t>(channels[i] + 0.5f) << (8 * i);
  return pixel;
}

// Turns three corners and their values into a slope.
class PixelShape::SlopeMaker {
 public:
  SlopeMaker(Vec2 a, Vec2 b, Vec2 c)
      : a(a),
        toB{static_cast<double>(b.x) - a.x, static_cast<double>(b.y) - a.y},
        toC{static_cast<double>(c.x) - a.x, static_cast<double>(c.y) - a.y},
        area(toB[0] * toC[1] - toC[0] * toB[1]) {}

  bool IsFlat() const { return std::abs(area) < 1e-4; }

  Slope Make(double atA, double atB, double atC) const {
    const double rise = atB - atA, run = atC - atA;
    const double perX = (rise * toC[1] - run * toB[1]) / area;
    const double perY = (run * toB[0] - rise * toC[0]) / area;
    return {atA - perX * a.x - perY * a.y, perX, perY};
  }

 private:
  Vec2 a;
  double toB[2], toC[2];
  double area;
};

PixelShape::PixelShape(const TexturePtr& texture, std::span<const DrawVertex* const> corners,
                       Blend blend, const PixelArea& clip)
    : texture(texture), blend(blend), cornerCount(corners.size()) {
  Vec2 low{farAway, farAway}, high{-farAway, -farAway};
  for (size_t i = 0; i < corners.size(); ++i) {
    const Vec2 place = corners[i]->position;
    // Also turns away what is not a number.
    if (!(std::abs(place.x) < farAway && std::abs(place.y) < farAway)) return;
    places[i] = {OnGrid(place.x), OnGrid(place.y)};
    low = {std::min(low.x, places[i].x), std::min(low.y, places[i].y)};
    high = {std::max(high.x, places[i].x), std::max(high.y, places[i].y)};
  }
  const PixelArea covered =
      PixelArea{FirstPixel(low.x), FirstPixel(low.y), FirstPixel(high.x), FirstPixel(high.y)}.Cut(
          clip);
  if (covered.IsEmpty()) return;

  const DrawVertex &a = *corners[0], &b = *corners[1], &c = *corners[2];
  const SlopeMaker slopes(a.position, b.position, c.position);
  if (slopes.IsFlat()) return;

  isPlain = std::all_of(corners.begin(), corners.end(),
                        [&](const DrawVertex* corner) { return corner->color == a.color; });
  tint = ToPixel(a.color);
  if (isPlain && tint == 0) return;
  area = covered;
  print = Mix(Mix(texture->Id(), static_cast<uint64_t>(blend)), area);
  for (const DrawVertex* corner : corners)
    for (const uint64_t word : std::bit_cast<std::array<uint64_t, 4>>(*corner))
      print = Mix(print, word);

  isBox = corners.size() == 4 && ((places[0].x == places[1].x && places[1].y == places[2].y) ||
                                  (places[0].y == places[1].y && places[1].x == places[2].x));

  // A texture of one pixel is a plain colour.
  isSolid = isPlain && texture->Width() == 1 && texture->Height() == 1;
  if (isSolid) {
    TintRow(texture->Pixels().data(), &solid, 1, tint);
    return;
  }
  LookInto(a, b, c, slopes);
  if (isPlain) return;
  const auto atA = Channels(a.color), atB = Channels(b.color), atC = Channels(c.color);
  for (int i = 0; i < 4; ++i) colors[i] = slopes.Make(atA[i], atB[i], atC[i]);
}

void PixelShape::LookInto(const DrawVertex& a, const DrawVertex& b, const DrawVertex& c,
                          const SlopeMaker& slopes) {
  // Ground that has scrolled for hours must not lose its sharpness.
  const Vec2 start = texture->Repeats() ? Vec2{std::floor(a.uv.x), std::floor(a.uv.y)} : Vec2{};
  const auto make = [&](float Vec2::*axis, int size) {
    const auto texel = [&](const DrawVertex& corner) {
      return (static_cast<double>(corner.uv.*axis) - start.*axis) * size - 0.5;
    };
    return slopes.Make(texel(a), texel(b), texel(c));
  };
  u = make(&Vec2::x, texture->Width());
  v = make(&Vec2::y, texture->Height());
  path.stepX = Fixed(u.perX);
  path.stepY = Fixed(v.perX);

  // Whether, from the first pixel to the last, texels and pixels are the same.
  const auto isWhole = [](const Slope& slope, int x, int y) {
    const double texel = slope.At(x + 0.5, y + 0.5);
    return std::abs(texel - std::nearbyint(texel)) < 0.03;
  };
  // However wide it is, they must not part by a whole one on the way.
  const double most = std::min(1e-3, 0.5 / std::max(area.Width(), area.Height()));
  const auto isNear = [&](double one, double other) { return std::abs(one - other) < most; };
  const int right = area.right - 1, bottom = area.bottom - 1;
  path.isCopy = isNear(u.perX, 1) && isNear(v.perY, 1) && isNear(v.perX, 0) && isNear(u.perY, 0) &&
                isWhole(u, area.left, area.top) && isWhole(v, area.left, area.top) &&
                isWhole(u, right, bottom) && isWhole(v, right, bottom);
}

TexelPath PixelShape::PathFrom(int x, int y) const {
  TexelPath from = path;
  from.x = Fixed(u.At(x + 0.5, y + 0.5)) + halfPlace;
  from.y = Fixed(v.At(x + 0.5, y + 0.5)) + halfPlace;
  return from;
}

bool PixelShape::IsOpaque() const {
  return isBox && isPlain && blend == Blend::Normal && tint >> 24 == 255 && texture->IsOpaque();
}

void PixelShape::Draw(const PixelArea& piece, uint32_t* pixels, int width, uint32_t* buffer) const {
  for (int y = std::max(piece.top, area.top); y < std::min(piece.bottom, area.bottom); ++y) {
    const Span span = isBox ? Span{area.left, area.right} : Cross(y);
    const int left = std::max(span.left, piece.left);
    const int count = std::min(span.right, piece.right) - left;
    if (count > 0)
      DrawRow(span.left, y, left - span.left,
              pixels + static_cast<size_t>(y - piece.top) * width + left, count, buffer);
  }
}

// Steps are counted from where the row begins, so that each pixel is the same in whatever piece of
// the picture it is drawn.
void PixelShape::DrawRow(int start, int y, int skipped, uint32_t* to, int count,
                         uint32_t* buffer) const {
  if (isSolid) return FillRow(solid, to, count, blend);
  TexelPath from = PathFrom(start, y);
  from.x += from.stepX * skipped;
  from.y += from.stepY * skipped;
  const uint32_t* texels = ReadRow(*texture, from, buffer, count);
  if (!isPlain) {
    ColorPath tints;
    for (int i = 0; i < 4; ++i) {
      tints.step[i] = Fixed(colors[i].perX);
      tints.first[i] = Fixed(colors[i].At(start + 0.5, y + 0.5) + 0.5) + tints.step[i] * skipped;
    }
    TintRow(texels, buffer, count, tints);
    texels = buffer;
  } else if (tint != 0xffffffff) {
    TintRow(texels, buffer, count, tint);
    texels = buffer;
  }
  BlendRow(texels, to, count, blend);
}

// Every row of a shape without dents is crossed by two of its edges. An edge gives the same
// crossings whichever of its two neighbours asks.
PixelShape::Span PixelShape::Cross(int y) const {
  Span span{INT_MAX, INT_MIN};
  for (size_t i = 0; i < cornerCount; ++i) {
    Vec2 upper = places[i], lower = places[i + 1 < cornerCount ? i + 1 : 0];
    if (upper.y > lower.y) std::swap(upper, lower);
    if (y < FirstPixel(upper.y) || y >= FirstPixel(lower.y)) continue;
    const double perRow =
        (static_cast<double>(lower.x) - upper.x) / (static_cast<double>(lower.y) - upper.y);
    const int x = FirstPixel(upper.x + (y + 0.5 - upper.y) * perRow);
    span = {std::min(span.left, x), std::max(span.right, x)};
  }
  return {std::max(span.left, area.left), std::min(span.right, area.right)};
}
