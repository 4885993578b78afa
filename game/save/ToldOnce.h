#pragma once

#include <string_view>

// What the player has been told on this device and need not be told again, in this run or a later
// one. Whoever plays here as somebody else is told anew.
class ToldOnce {
 public:
  static bool Has(std::string_view topic);
  static void Add(std::string_view topic);
};
