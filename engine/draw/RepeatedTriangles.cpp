/*
 * Cuts triangles over a repeating texture into pieces that each lie within one repetition, first
 * by columns and then by rows, and shifts their texture coordinates into 0 to 1.
 */
#include "engine/draw/RepeatedTriangles.h"

#include <algorithm>
#include <cmath>

namespace {

// Along one side of a triangle.
constexpr int mostRepeats = 256;

// What lies of the shape between from and from + 1 of the texture's repetitions.
std::vector<DrawVertex> Slice(std::vector<DrawVertex> shape, float Vec2::*axis, float from) {
  for (const float sign : {1.f, -1.f}) {
    const float edge = sign > 0 ? from : from + 1;
    std::vector<DrawVertex> kept;
    for (size_t i = 0; i < shape.size(); ++i) {
      const DrawVertex &one = shape[i], &next = shape[(i + 1) % shape.size()];
      // A corner on the edge counts as inside and makes no crossing, so it is not kept twice. From
      // u 0.5 to 2.5 with the edge at 1, these are -0.5 and 1.5, and the cut lies 0.25 of the way
      // along.
      const float inside = (one.uv.*axis - edge) * sign, nextInside = (next.uv.*axis - edge) * sign;
      if (inside >= 0) kept.push_back(one);
      if ((inside > 0 && nextInside < 0) || (inside < 0 && nextInside > 0))
        kept.push_back(Lerp(one, next, inside / (inside - nextInside)));
    }
    shape = std::move(kept);
  }
  return shape;
}

}  // namespace

RepeatedTriangles::RepeatedTriangles(std::span<const DrawVertex> given,
                                     std::span<const uint16_t> triangles) {
  const auto range = [](const std::vector<DrawVertex>& shape, float Vec2::*axis) {
    const auto [low, high] = std::minmax_element(
        shape.begin(), shape.end(),
        [axis](const DrawVertex& a, const DrawVertex& b) { return a.uv.*axis < b.uv.*axis; });
    // With all corners at 2 both would be 2 and nothing would be drawn, so the end is raised to 3.
    const float first = std::floor(low->uv.*axis), end = std::ceil(high->uv.*axis);
    return std::pair(first, std::min(std::max(end, first + 1), first + mostRepeats));
  };
  for (size_t i = 0; i + 3 <= triangles.size(); i += 3) {
    const std::vector<DrawVertex> triangle{given[triangles[i]], given[triangles[i + 1]],
                                           given[triangles[i + 2]]};
    const auto [left, right] = range(triangle, &Vec2::x);
    for (float u = left; u < right; ++u) {
      const auto column = Slice(triangle, &Vec2::x, u);
      // Fewer than three corners cover nothing, and range cannot work on an empty shape.
      if (column.size() < 3) continue;
      const auto [top, bottom] = range(column, &Vec2::y);
      for (float v = top; v < bottom; ++v) {
        const auto piece = Slice(column, &Vec2::y, v);
        const int first = static_cast<int>(vertices.size());
        for (DrawVertex vertex : piece) {
          // In the column that starts at 2, a u of 2.25 becomes 0.25.
          vertex.uv -= {u, v};
          vertices.push_back(vertex);
        }
        // A fan from the first corner, which works because slices of a triangle are convex: four
        // corners give 0, 1, 2 and 0, 2, 3.
        for (int corner = 2; corner < static_cast<int>(piece.size()); ++corner)
          indices.insert(indices.end(), {first, first + corner - 1, first + corner});
      }
    }
  }
}
