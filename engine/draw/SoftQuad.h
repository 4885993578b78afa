#pragma once

#include "engine/draw/CornerGrid.h"

// A picture that lies askew, with edges that fade over a pixel instead of showing stairs.
class SoftQuad : public CornerGrid {
 public:
  // Positions are in pixels.
  SoftQuad(const Texture& texture, std::span<const DrawVertex> vertices,
           std::span<const uint16_t> six);

  // Whether the six indices make up a turned parallelogram along which the picture breaks off. Only
  // then is there anything to draw.
  bool IsNeeded() const { return !Vertices().empty(); }
};
