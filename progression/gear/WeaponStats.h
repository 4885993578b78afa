#pragma once

#include <string>
#include <string_view>

// What a weapon gives to the hero's stats, by its row alone. Other items have none of it. See
// EquipmentModel.
class WeaponStats {
 public:
  // --- While it is worn ---

  static std::string GetWeaponEquipStatus(std::string_view identifier);
  static std::string GetWeaponEquipStatusName(std::string_view identifier);
  static float GetWeaponEquipStatusMinValue(std::string_view identifier);
  static float GetWeaponEquipStatusIncreaseValue(std::string_view identifier);
  // At the player's level, in percent: 0.25 is 25.
  static float GetWeaponEquipStatusValue(std::string_view identifier);

  // --- While it is owned ---

  static std::string GetWeaponOwnStatus(std::string_view identifier);
  static std::string GetWeaponOwnStatusName(std::string_view identifier);
  static float GetWeaponOwnStatusMinValue(std::string_view identifier);
  static float GetWeaponOwnStatusIncreaseValue(std::string_view identifier);
  static float GetWeaponOwnStatusIncreaseMaxLevelValue(std::string_view identifier);
};
