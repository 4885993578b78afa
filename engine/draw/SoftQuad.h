#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/draw/DrawTarget.h"

// A picture that lies askew, with edges that fade over a pixel instead of showing stairs.
class SoftQuad {
 public:
  // Positions are in pixels.
  SoftQuad(const Texture& texture, std::span<const DrawVertex> vertices,
           std::span<const uint16_t> six);

  // Whether the six indices make up a turned parallelogram along which the picture breaks off. Only
  // then there is anything to draw.
  bool IsNeeded() const { return vertexCount > 0; }

  std::span<const DrawVertex> Vertices() const { return {vertices.data(), vertexCount}; }
  std::span<const uint16_t> Indices() const { return {indices.data(), indexCount}; }

 private:
  std::array<DrawVertex, 16> vertices;
  std::array<uint16_t, 54> indices;
  size_t vertexCount = 0;
  size_t indexCount = 0;
};
