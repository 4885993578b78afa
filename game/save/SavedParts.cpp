#include <algorithm>

#include "game/items/InventoryModel.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoStage.h"
#include "tables/hero/DB_UserCostume.h"

SavedMain& SavedMain::Instance() { return UserInfoModel::Instance(); }
SavedInventory& SavedInventory::Instance() { return UserInfoModel::Instance(); }
SavedCurrency& SavedCurrency::Instance() { return UserInfoModel::Instance(); }
SavedStage& SavedStage::Instance() { return UserInfoModel::Instance(); }
SavedBuilding& SavedBuilding::Instance() { return UserInfoModel::Instance(); }
SavedGrowth& SavedGrowth::Instance() { return UserInfoModel::Instance(); }
SavedPurchase& SavedPurchase::Instance() { return UserInfoModel::Instance(); }
SavedQuest& SavedQuest::Instance() { return UserInfoModel::Instance(); }
SavedCore& SavedCore::Instance() { return UserInfoModel::Instance(); }
SavedGameEvent& SavedGameEvent::Instance() { return UserInfoModel::Instance(); }

UserInfoModel& SavedPart::Whole() { return UserInfoModel::Instance(); }

void SavedPart::SaveToServer(SaveType type, SavePriority priority) {
  UserInfoModel::Instance().SaveToServer(type, priority);
}

bool SavedInventory::AddNew(std::string_view identifier) {
  if (IsNew(identifier)) return false;
  newItemList.emplace_back(identifier);
  return true;
}

bool SavedInventory::IsNew(std::string_view identifier) const {
  return std::find(newItemList.begin(), newItemList.end(), identifier) != newItemList.end();
}

bool SavedInventory::RemoveNew(std::string_view identifier) {
  return std::erase(newItemList, identifier) > 0;
}

AttributeType SavedInventory::attributeType() const {
  const auto worn = InventoryModel::GetEquipItem(EquippedType::CharacterCostume);
  const auto costume = DB_UserCostume::GetEntity(worn->identifier);
  return costume ? costume->attributeType() : AttributeType::Neutral;
}

int64_t SavedStage::GetHighestStage() const {
  const auto road = FindRecord(stages, mainStages);
  return road ? road->highestStage : 0;
}

RecordPtr<UserInfoLong> SavedGrowth::GetTraining(std::string_view identifier) {
  return FindOrAddRecord(trainings, identifier);
}

int64_t SavedGrowth::GetTrainingLevel(std::string_view identifier) {
  return GetTraining(identifier)->value;
}
