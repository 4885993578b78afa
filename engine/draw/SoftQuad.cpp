/*
 * Turns a rectangle or other parallelogram that lies askew into a grid of vertices whose alpha
 * falls to nothing across the sides where the texture ends. The constructor first checks the six
 * indices, the slant and the four sides, and returns with nothing filled in when one of these
 * checks says no. Otherwise it makes one Ramp for each direction and hands Fill a function that
 * multiplies the strengths of both.
 */
#include "engine/draw/SoftQuad.h"

#include <algorithm>
#include <cmath>

namespace {

// Whether the picture breaks off between the two corners.
bool IsEdge(const Texture& texture, const DrawVertex& a, const DrawVertex& b) {
  const auto isBoth = [](float one, float other, float end) {
    constexpr float tolerance = 1e-5f;
    return std::abs(one - end) < tolerance && std::abs(other - end) < tolerance;
  };
  const Texture::Edges& reached = texture.Reached();
  return (reached.left && isBoth(a.uv.x, b.uv.x, 0)) ||
         (reached.right && isBoth(a.uv.x, b.uv.x, 1)) ||
         (reached.top && isBoth(a.uv.y, b.uv.y, 0)) ||
         (reached.bottom && isBoth(a.uv.y, b.uv.y, 1));
}

// A side along an axis needs no fading, so both parts of a to b must differ from zero. The gap
// vanishes just where a + c equals b + d, which is what makes four corners a parallelogram.
bool IsTurned(const DrawVertex& a, const DrawVertex& b, const DrawVertex& c, const DrawVertex& d) {
  constexpr float tolerance = 0.01f;
  const Vec2 side = b.position - a.position;
  const Vec2 gap = a.position + c.position - b.position - d.position;
  return std::abs(side.x) > tolerance && std::abs(side.y) > tolerance &&
         std::abs(gap.x) < tolerance && std::abs(gap.y) < tolerance;
}

// Where the strength of the colour changes along a side, as shares of the side.
struct Ramp {
  struct Stop {
    float at, strength;
  };
  std::array<Stop, 4> stops;
  size_t count = 0;

  Ramp(float pixels, bool isSoftAtStart, bool isSoftAtEnd) {
    // For 10 pixels with both ends soft, half is 0.05 and the stops lie at -0.05, 0.05, 0.95 and
    // 1.05: each fade is a pixel wide with the edge in its middle. At half a pixel the inner stops
    // meet at 0.5 instead of crossing, and full is 2/3.
    const float half = 0.5f / std::max(pixels, 1e-3f), inner = std::min(half, 0.5f);
    // What is thinner than a pixel is faint instead.
    const float full = std::min(2 * pixels / (1 + pixels), 1.f);
    if (isSoftAtStart) stops[count++] = {-half, 0};
    stops[count++] = {isSoftAtStart ? inner : 0, full};
    stops[count++] = {isSoftAtEnd ? 1 - inner : 1, full};
    if (isSoftAtEnd) stops[count++] = {1 + half, 0};
  }
};

}  // namespace

SoftQuad::SoftQuad(const Texture& texture, std::span<const DrawVertex> given,
                   std::span<const uint16_t> six) {
  // Expects the order a b c, a c d, where the diagonal's ends stand at 0 and 3 and at 2 and 4.
  if (six[0] != six[3] || six[2] != six[4]) return;
  const DrawVertex &a = given[six[0]], &b = given[six[1]], &c = given[six[2]], &d = given[six[5]];
  if (!IsTurned(a, b, c, d)) return;
  const bool isSoftAtA = IsEdge(texture, d, a), isSoftAtB = IsEdge(texture, b, c);
  const bool isSoftBelow = IsEdge(texture, a, b), isSoftAbove = IsEdge(texture, c, d);
  if (!isSoftAtA && !isSoftAtB && !isSoftBelow && !isSoftAbove) return;

  const Vec2 along = b.position - a.position, up = d.position - a.position;
  const float area = std::abs(along.x * up.y - along.y * up.x);
  // Area divided by one side's length is the distance across to the opposite side. The length of
  // the other side would make the fade too thin in a slanted shape.
  const Ramp columns(area / std::max(up.Length(), 1e-3f), isSoftAtA, isSoftAtB);
  const Ramp rows(area / std::max(along.Length(), 1e-3f), isSoftBelow, isSoftAbove);
  Fill(rows.count, columns.count, [&](size_t row, size_t column) {
    const Ramp::Stop &across = columns.stops[column], &upwards = rows.stops[row];
    DrawVertex vertex = Lerp(Lerp(a, b, across.at), Lerp(d, c, across.at), upwards.at);
    vertex.color.a *= across.strength * upwards.strength;
    return vertex;
  });
}
