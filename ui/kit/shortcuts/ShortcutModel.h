#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "tables/items/ShortcutType.h"

// Leads the player somewhere in the game.
class ShortcutModel {
 public:
  static void Move(ShortcutType type, Callback<void()> onComplete = {});
  static void Move(ShortcutType type, const std::string& identifier,
                   Callback<void()> onComplete = {});
  // To where an item can be got.
  static void Move(const std::string& identifier);
};
