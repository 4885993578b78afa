#pragma once

#include <string>

class Text;

// How much more or less an item would give than what the hero wears in its place: "▲120", "▼8%".
// Nothing while there is nothing to compare.
class EquipGap {
 public:
  static void Show(Text& label, const std::string& item);
};
