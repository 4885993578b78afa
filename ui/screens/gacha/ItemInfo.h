#pragma once

#include <string>

// Tells what an item is, whatever it is: each kind has a popup of its own. False for what has none.
class ItemInfo {
 public:
  static bool Open(const std::string& item);
};
