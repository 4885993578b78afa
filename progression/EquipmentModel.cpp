#include "progression/EquipmentModel.h"

#include "engine/core/Log.h"
#include "framework/saved/UserEquipItem.h"
#include "game/items/InventoryModel.h"
#include "tables/equipment/DB_EquipmentCommon.h"

void EquipmentModel::SetStatus(UserInfoModel&, StatusConnector&) {
  NotBuiltYet("EquipmentModel::SetStatus");
}

void EquipmentModel::SetStatus(UserInfoModel&, StatusConnector&, InventoryType) {
  NotBuiltYet("EquipmentModel::SetStatus");
}

void EquipmentModel::SetListenerEquippedItem() {
  for (const auto& [type, slot] : InventoryModel::equippedMap()) {
    const EquippedType place = EnumParse<EquippedType>(type).value_or(EquippedType::None);
    if (place >= EquippedType::Weapon && place <= EquippedType::CharacterCostume)
      slot->onChange.Rebind(&SetRemoveEquipStatus);
  }
}

void EquipmentModel::SetRemoveEquipStatus(const std::string&, const std::string&,
                                          const std::string&, std::string_view) {
  NotBuiltYet("EquipmentModel::SetRemoveEquipStatus");
}

int EquipmentModel::GetGrade(std::string_view identifier) {
  return InventoryModel::GetGrade(identifier);
}

int EquipmentModel::mergeCost() {
  return static_cast<int>(DB_EquipmentCommon::GetEntity("MergeCount")->value());
}
