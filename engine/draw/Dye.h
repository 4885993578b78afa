#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace pugi {
class xml_node;
}

// Another colour for what a drawing calls by that name: "coat #e8553a". Each element with
// data-ink="coat", and all in it, takes it; what is lighter or darker there than the first colour
// of the ink stays so.
struct Ink {
  std::string name;
  Color color;
  bool operator==(const Ink&) const = default;
};
bool FromText(std::string_view text, Ink& ink);

// What a drawing is coloured with.
struct Dye {
  // Multiplies every colour but that of the outlines, which all drawings share. Alpha does not
  // count.
  Color color;
  std::vector<Ink> inks;

  Dye() = default;
  Dye(Color color, std::vector<Ink> inks = {}) : color(color), inks(std::move(inks)) {}
  bool operator==(const Dye&) const = default;

  // Changes the colours in a drawing.
  void Colour(pugi::xml_node drawing) const;
};
