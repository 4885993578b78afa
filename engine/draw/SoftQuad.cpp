#include "engine/draw/SoftQuad.h"

#include <algorithm>
#include <cmath>

namespace {

// In order around the quad.
std::array<DrawVertex, 4> CornersOf(std::span<const DrawVertex> vertices,
                                    std::span<const uint16_t> six) {
  return {vertices[six[0]], vertices[six[1]], vertices[six[2]], vertices[six[5]]};
}

// Whether the picture ends between the two corners.
bool IsEdge(const DrawVertex& a, const DrawVertex& b) {
  const auto isEnd = [](float one, float other) {
    constexpr float tolerance = 1e-5f;
    return std::abs(one - other) < tolerance &&
           (std::abs(one) < tolerance || std::abs(one - 1) < tolerance);
  };
  return isEnd(a.uv.x, b.uv.x) || isEnd(a.uv.y, b.uv.y);
}

DrawVertex Between(const DrawVertex& a, const DrawVertex& b, float share) {
  return {Lerp(a.position, b.position, share), Lerp(a.uv, b.uv, share),
          Lerp(a.color, b.color, std::clamp(share, 0.f, 1.f))};
}

// Where the strength of the colour changes along a side, as shares of the side.
struct Ramp {
  struct Stop {
    float at, strength;
  };
  std::array<Stop, 4> stops;
  size_t count = 0;

  Ramp(float pixels, bool isSoftAtStart, bool isSoftAtEnd) {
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

bool SoftQuad::Fits(std::span<const DrawVertex> vertices, std::span<const uint16_t> six) {
  if (six.size() < 6 || six[0] != six[3] || six[2] != six[4]) return false;
  const auto [a, b, c, d] = CornersOf(vertices, six);
  constexpr float tolerance = 0.01f;
  const Vec2 side = b.position - a.position;
  if (std::abs(side.x) < tolerance || std::abs(side.y) < tolerance) return false;
  const Vec2 gap = a.position + c.position - b.position - d.position;
  if (std::abs(gap.x) > tolerance || std::abs(gap.y) > tolerance) return false;
  return IsEdge(a, b) || IsEdge(b, c) || IsEdge(c, d) || IsEdge(d, a);
}

SoftQuad::SoftQuad(std::span<const DrawVertex> given, std::span<const uint16_t> six) {
  const auto [a, b, c, d] = CornersOf(given, six);
  const Vec2 along = b.position - a.position, up = d.position - a.position;
  const float area = std::abs(along.x * up.y - along.y * up.x);
  const Ramp columns(area / std::max(up.Length(), 1e-3f), IsEdge(d, a), IsEdge(b, c));
  const Ramp rows(area / std::max(along.Length(), 1e-3f), IsEdge(a, b), IsEdge(c, d));
  for (size_t row = 0; row < rows.count; ++row) {
    for (size_t column = 0; column < columns.count; ++column) {
      const float share = columns.stops[column].at;
      DrawVertex vertex = Between(Between(a, b, share), Between(d, c, share), rows.stops[row].at);
      vertex.color.a *= columns.stops[column].strength * rows.stops[row].strength;
      vertices[vertexCount++] = vertex;
      if (row == 0 || column == 0) continue;
      const size_t last = vertexCount - 1, below = last - columns.count;
      for (const size_t index : {below - 1, below, last, below - 1, last, last - 1})
        indices[indexCount++] = static_cast<uint16_t>(index);
    }
  }
}
