#include "engine/draw/Dye.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <pugixml.hpp>

#include "engine/core/TextValue.h"

namespace {

constexpr Color outline = Color::Hex(0x2b2d42);
// What a colour may have of a hue and still be called a grey.
constexpr float mostTinge = 0.35f;

bool IsGrey(Color color) {
  const auto [low, high] = std::minmax({color.r, color.g, color.b});
  return high - low < mostTinge * high;
}

float Brightness(Color color) { return 0.3f * color.r + 0.59f * color.g + 0.11f * color.b; }

// So much of the ink's brightness. Shadows turn warm where it is warm and deep where it is cool,
// and lights turn pale.
Color Shade(Color ink, float brightness) {
  if (brightness > 1) return Lerp(ink, {}, std::min(1.f, brightness - 1));
  return ink * Color{std::pow(brightness, 0.55f), std::pow(brightness, 1.1f),
                     std::pow(brightness, 0.65f), 1};
}

template <class Change>
void EachColour(pugi::xml_node node, const Change& change) {
  for (const char* attribute : {"fill", "stroke", "stop-color"}) {
    Color color;
    if (!FromText(node.attribute(attribute).value(), color) || color == outline) continue;
    const Color changed = change(color);
    const auto byte = [](float share) { return static_cast<int>(std::lround(share * 255)) & 255; };
    char text[8];
    std::snprintf(text, sizeof text, "#%02x%02x%02x", byte(changed.r), byte(changed.g),
                  byte(changed.b));
    node.attribute(attribute) = text;
  }
  for (const pugi::xml_node child : node.children()) EachColour(child, change);
}

}  // namespace

bool FromText(std::string_view text, Ink& ink) {
  text = Trim(text);
  const auto blank = text.find(' ');
  if (blank == text.npos || !FromText(text.substr(blank), ink.color)) return false;
  ink.name = text.substr(0, blank);
  return true;
}

void Dye::Colour(pugi::xml_node drawing) const {
  for (const Ink& ink : inks) {
    float first = 0;
    for (const auto& found :
         drawing.select_nodes(("descendant-or-self::*[@data-ink='" + ink.name + "']").c_str()))
      EachColour(found.node(), [&](Color color) {
        if (first == 0) first = std::max(0.01f, Brightness(color));
        return Shade(ink.color, Brightness(color) / first);
      });
  }
  if (color == Color()) return;
  EachColour(drawing, [&](Color own) {
    // Grey fur, cold as it may be, takes the dye pure: yellow on blue would come out as olive. A
    // grey dye is but a shadow.
    if (const float high = std::max({own.r, own.g, own.b}); IsGrey(own) && !IsGrey(color))
      own = {high, high, high, 1};
    return own * color;
  });
}
