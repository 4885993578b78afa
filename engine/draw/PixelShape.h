#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/draw/DrawTarget.h"
#include "engine/draw/PixelArea.h"
#include "engine/draw/PixelRow.h"

// A triangle, or a parallelogram over which the texture and the colour change evenly, as it covers
// the pixels of a picture in memory.
class PixelShape {
 public:
  // Three corners or four, in order around it.
  PixelShape(const TexturePtr& texture, std::span<const DrawVertex* const> corners, Blend blend,
             const PixelArea& clip);

  // The pixels that it may touch; none where there is nothing to draw.
  const PixelArea& Area() const { return area; }
  // Another for any shape that may look different.
  uint64_t Print() const { return print; }
  // Whether nothing shows through it, anywhere in its area.
  bool IsOpaque() const;

  // Its part of a piece of the picture, whose first whole row is given. The buffer holds a row.
  void Draw(const PixelArea& piece, uint32_t* pixels, int width, uint32_t* buffer) const;

 private:
  struct Span {
    int left, right;
  };
  // Something that changes evenly over the shape.
  struct Slope {
    double atOrigin, perX, perY;
    double At(double x, double y) const { return atOrigin + perX * x + perY * y; }
  };
  class SlopeMaker;

  // How its pixels look into the texture.
  void LookInto(const DrawVertex& a, const DrawVertex& b, const DrawVertex& c,
                const SlopeMaker& slopes);
  TexelPath PathFrom(int x, int y) const;
  // So much of what it covers of the row, from there on.
  void DrawRow(int start, int y, int skipped, uint32_t* to, int count, uint32_t* buffer) const;
  // What it covers of a row.
  Span Cross(int y) const;

  TexturePtr texture;
  Blend blend;
  PixelArea area;
  uint64_t print = 0;
  std::array<Vec2, 4> places;
  size_t cornerCount;
  // One colour for all of it; upright; nothing but a colour.
  bool isPlain = true, isBox = false, isSolid = false;
  uint32_t tint = 0, solid = 0;
  Slope u{}, v{};
  TexelPath path;
  std::array<Slope, 4> colors{};
};

// A colour as a texture's pixel.
uint32_t ToPixel(const Color& color);
