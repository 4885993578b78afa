#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Enum.h"
#include "engine/core/Math.h"

ENUM(TextAlign, left, center, right)
ENUM(TextRise, top, middle, bottom)

// The colour of letters from their top to their foot: two colours, parted by a blank or a comma.
struct TextGradient {
  Color top;
  Color bottom;
  bool operator==(const TextGradient&) const = default;
};
bool FromText(std::string_view text, TextGradient& gradient);

// How a text is set. Sizes are in canvas units.
struct TextStyle {
  float size = 36;
  bool bold = false;
  // Lies around the letters where it has a width.
  Color outlineColor = Color::Hex(0x2b2d42);
  float outlineWidth = 0;
  // Falls this far from the letters and their outline, to the right and up, where it is not (0, 0).
  Vec2 shadow;
  Color shadowColor = Color::Hex(0x2b2d42);
  // Multiplies the colour.
  std::optional<TextGradient> gradient;
  // Where it stands in its box; without one, which of its edges its position means.
  TextAlign align = TextAlign::center;
  TextRise valign = TextRise::middle;
  // How small it may become to fit its box; 0 where it keeps its size.
  float shrink = 0;
  // Breaks lines that are longer than its box is wide.
  bool wrap = false;
  // As a multiple of the usual distance between lines.
  float lineSpacing = 1;

  bool operator==(const TextStyle&) const = default;
};
