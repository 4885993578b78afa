#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "tables/common/InventoryType.h"

// How items of a kind get to the player.
struct ItemKind {
  InventoryType type;
  // A negative amount is taken away.
  void (*give)(std::string_view identifier, int64_t amount, std::string_view eventName);
  // Whether the server writes it down.
  bool isLogged = false;

  // They stand in startup/ItemKinds.cpp.
  static const std::span<const ItemKind> all;
};
