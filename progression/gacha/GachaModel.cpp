#include "progression/gacha/GachaModel.h"

#include "engine/core/Log.h"
#include "framework/saved/UserInfoGacha.h"
#include "game/items/InventorySystemSO.h"
#include "game/save/UserInfoModel.h"

RecordPtr<UserInfoGacha> GachaModel::GetGachaLevel(GachaType type) {
  auto& inventory = *InventorySystemSO::Instance();
  inventory.CheckMaps();
  const std::string name = EnumName(type);
  if (const auto* known = inventory.dicGachaLevel.Find(name)) return *known;
  return inventory.dicGachaLevel[name] =
             FindOrAddRecord(UserInfoModel::Instance().gachaLevels, name);
}

std::vector<std::string> GachaModel::GetGachaItems(GachaType, int) {
  NotBuiltYet("GachaModel::GetGachaItems");
  return {};
}
