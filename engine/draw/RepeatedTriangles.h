#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/DrawTarget.h"

// Cards show a texture once. Triangles that show one several times are cut here where it begins
// anew.
struct RepeatedTriangles {
  RepeatedTriangles(std::span<const DrawVertex> given, std::span<const uint16_t> triangles);

  std::vector<DrawVertex> vertices;
  std::vector<int> indices;
};
