#pragma once

#include <cstdint>

#include "engine/draw/DrawTarget.h"

// Work on one row of pixels at a time, which is nearly all that drawing in memory consists of.

// Where a row of pixels looks into a texture: at (x, y) first, a step further with each pixel. In
// 65536ths of a texel; at whole numbers lie the middles of the texels.
struct TexelPath {
  int64_t x = 0;
  int64_t y = 0;
  int64_t stepX = 0;
  int64_t stepY = 0;
  // Texel for pixel, so that nothing needs mixing.
  bool isCopy = false;
};

// The texture's own pixels where they can be used as they are, else they are put into the buffer.
const uint32_t* ReadRow(const Texture& texture, const TexelPath& path, uint32_t* buffer, int count);

// A colour for each pixel, with its alpha multiplied in: blue, green, red, alpha, in 65536ths of
// a step of 255.
struct ColorPath {
  int64_t first[4];
  int64_t step[4];
};

void TintRow(const uint32_t* from, uint32_t* to, int count, uint32_t tint);
void TintRow(const uint32_t* from, uint32_t* to, int count, const ColorPath& tints);

void BlendRow(const uint32_t* from, uint32_t* to, int count, Blend blend);
void FillRow(uint32_t color, uint32_t* to, int count, Blend blend);

// Leaves of each pixel as much as the mask's alpha tells.
void MaskRow(const uint32_t* mask, uint32_t* row, int count);
