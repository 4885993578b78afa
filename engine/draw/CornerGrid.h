#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/draw/DrawTarget.h"

// Up to four by four corners, row by row, and the triangles that fill the fields between them.
class CornerGrid {
 public:
  std::span<const DrawVertex> Vertices() const { return {vertices.data(), vertexCount}; }
  std::span<const uint16_t> Indices() const { return {indices.data(), indexCount}; }

  // Asks for each corner by its row and column.
  template <class Corner>
  void Fill(size_t rows, size_t columns, Corner&& corner) {
    for (size_t row = 0; row < rows; ++row) {
      for (size_t column = 0; column < columns; ++column) {
        const size_t last = vertexCount++;
        vertices[last] = corner(row, column);
        if (row == 0 || column == 0) continue;
        const size_t before = last - columns;
        for (const size_t index : {before - 1, before, last, before - 1, last, last - 1})
          indices[indexCount++] = static_cast<uint16_t>(index);
      }
    }
  }

 private:
  std::array<DrawVertex, 16> vertices;
  std::array<uint16_t, 54> indices;
  size_t vertexCount = 0;
  size_t indexCount = 0;
};
