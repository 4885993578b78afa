#pragma once

#include <string_view>

// What the player owns.
class InventoryModel {
 public:
  // Whether there is such an item, and the player can have it at this stage of the game.
  static bool IsValidItem(std::string_view identifier);
};
