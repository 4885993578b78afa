#pragma once

#include <cstdint>
#include <string_view>

#include "framework/saved/RecordPtr.h"
#include "game/items/EquippedType.h"

class UserInfoInventoryItem;

enum class InventoryType : int;

// Which of the player's gear is the strongest, and putting it on. See EquipmentModel.
class GearChoice {
 public:
  // What an item gives while it is worn, in one number.
  static double CalcEquipmentPower(std::string_view identifier);
  static double CalcEquipmentPower(std::string_view identifier, int64_t level);
  static bool HasEquipItem(InventoryType kind);

  // None when he has nothing of that kind, or of the item's.
  static RecordPtr<UserInfoInventoryItem> GetStrongestPowerEquipment(InventoryType kind);
  static RecordPtr<UserInfoInventoryItem> GetStrongestPowerEquipment(std::string_view identifier);
  static RecordList<UserInfoInventoryItem> GetStrongestPowerList(InventoryType kind);
  static bool IsStrongestPowerEquipment(InventoryType kind, std::string_view identifier);
  static bool IsStrongestPowerEquipment(std::string_view identifier);

  // Whether he has something better than he wears.
  static bool CheckStrongEquipmentEquip(InventoryType kind);
  static bool CheckStrongEquipmentEquip(EquippedType slot);
  // In any slot of equipment that is open to him.
  static bool CheckStrongEquipmentEquip();

  static void SetStrongestEquipment(InventoryType kind);
  // "Equipment", "Skill" or "SpiritStone".
  static bool WearsBest(std::string_view group);
  static void SetStrongestEquipmentAll(std::string_view group);
};
