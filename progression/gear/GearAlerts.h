#pragma once

#include <string_view>

#include "progression/gear/GearItems.h"

// The red dots that say: this can gain a level. See EquipmentModel. Whoever shows one listens to
// the copies of all items that can still grow; a new listener is called at once.
class GearAlerts {
 public:
  static void SetSubscribe(std::string_view identifier, const GearItems::CountListener& listener);
  static void SetUnSubscribe(std::string_view identifier, const GearItems::CountListener& listener);
  // All that the slot takes, whichever of the six a skill's or a stone's is.
  static void SetSubscribeList(EquippedType slot, const GearItems::CountListener& listener);
  static void SetUnSubscribeList(EquippedType slot, const GearItems::CountListener& listener);
  // Weapons, armour, rings and necklaces.
  static void SetSubscribeAllList(const GearItems::CountListener& listener);
  static void SetUnSubscribeAllList(const GearItems::CountListener& listener);

  // Listens and answers whether something can gain a level now, each for what the slot takes.
  static bool SetSubScribeAlarm(EquippedType slot, const GearItems::CountListener& listener);
  // These take the listener off what has reached its highest level.
  static bool CanListLevelUpAlarm(EquippedType slot, const GearItems::CountListener& listener);
  static bool CanListLevelUpAlarmEquipAllList(const GearItems::CountListener& listener);
  static bool CheckLevelUpAlarm(InventoryType kind, const GearItems::CountListener& listener);
};
