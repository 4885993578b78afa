#include "progression/gear/WeaponStats.h"

#include "game/items/InventoryModel.h"
#include "game/stats/StatusConnector.h"
#include "progression/gear/GearStats.h"
#include "tables/equipment/DB_EquipmentWeapon.h"

std::string WeaponStats::GetWeaponEquipStatus(std::string_view identifier) {
  return InventoryModel::GetWeapon(identifier)->statusEquip();
}
std::string WeaponStats::GetWeaponEquipStatusName(std::string_view identifier) {
  return StatusConnector::GetStatusLocalName(GetWeaponEquipStatus(identifier));
}
float WeaponStats::GetWeaponEquipStatusMinValue(std::string_view identifier) {
  return InventoryModel::GetWeapon(identifier)->statusValueEquipMin();
}
float WeaponStats::GetWeaponEquipStatusIncreaseValue(std::string_view identifier) {
  return InventoryModel::GetWeapon(identifier)->statusValueEquipIncrease();
}
float WeaponStats::GetWeaponEquipStatusValue(std::string_view identifier) {
  constexpr float percent = 100;
  return GearStats::GetEquipStatusValue(InventoryModel::GetWeapon(identifier)->name()) * percent;
}

std::string WeaponStats::GetWeaponOwnStatus(std::string_view identifier) {
  return InventoryModel::GetWeapon(identifier)->statusOwn();
}
std::string WeaponStats::GetWeaponOwnStatusName(std::string_view identifier) {
  return StatusConnector::GetStatusLocalName(GetWeaponOwnStatus(identifier));
}
float WeaponStats::GetWeaponOwnStatusMinValue(std::string_view identifier) {
  return InventoryModel::GetWeapon(identifier)->statusValueOwnMin();
}
float WeaponStats::GetWeaponOwnStatusIncreaseValue(std::string_view identifier) {
  return InventoryModel::GetWeapon(identifier)->statusValueOwnIncrease();
}
float WeaponStats::GetWeaponOwnStatusIncreaseMaxLevelValue(std::string_view identifier) {
  return InventoryModel::GetWeapon(identifier)->statusBonusMaxLevel();
}
