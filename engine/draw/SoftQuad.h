#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/draw/DrawTarget.h"

// A picture that lies askew, with edges that fade over a pixel instead of showing stairs.
class SoftQuad {
 public:
  // Whether the six indices make up a turned parallelogram with an edge of the picture in it.
  static bool Fits(std::span<const DrawVertex> vertices, std::span<const uint16_t> six);

  // Only for what fits. Positions are in pixels.
  SoftQuad(std::span<const DrawVertex> vertices, std::span<const uint16_t> six);

  std::span<const DrawVertex> Vertices() const { return {vertices.data(), vertexCount}; }
  std::span<const uint16_t> Indices() const { return {indices.data(), indexCount}; }

 private:
  std::array<DrawVertex, 16> vertices;
  std::array<uint16_t, 54> indices;
  size_t vertexCount = 0;
  size_t indexCount = 0;
};
