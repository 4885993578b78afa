#pragma once

#include <span>
#include <string>
#include <string_view>

#include "game/items/EquippedType.h"

// What follows when another item, or none, is in a slot. It goes for all slots from the first to
// the last.
struct SlotRule {
  EquippedType first;
  EquippedType last;
  // As UserEquipItem tells it.
  void (*onChange)(const std::string& slot, const std::string& item, const std::string& before,
                   std::string_view action);

  // They stand in startup/ItemKinds.cpp.
  static const std::span<const SlotRule> all;
};
