#pragma once

#include <cstdint>
#include <string>
#include <vector>

// What levelling up has changed.
struct EquipmentLevelUpResult {
  struct EquipmentLevelUpItem {
    std::string identifier;
    int64_t originalLevel = 0;
    int64_t newLevel = 0;
  };

  // Those that gained a level, in order.
  std::vector<EquipmentLevelUpItem> strings;
  // The stat that owning them raises, and its value before and after.
  std::string ownStatus;
  double originalValue = 0;
  double newValue = 0;
};
