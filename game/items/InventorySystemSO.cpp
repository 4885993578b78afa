#include "game/items/InventorySystemSO.h"

#include <stdexcept>

#include "engine/content/ContentType.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/InventoryModel.h"
#include "game/items/SlotRule.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoGacha.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/save/records/UserInfoResearch.h"
#include "game/stats/StatusConnector.h"
#include "tables/equipment/DB_EquipmentView.h"
#include "tables/items/DB_InventoryView.h"

DATA_ASSET(InventorySystemSO)

void InventorySystemSO::Set() {
  const auto require = [](const std::vector<Table*>& tables) {
    for (const Table* table : tables)
      if (table->Rows().empty())
        throw std::runtime_error("the items of table " + table->Name() + " are missing");
  };
  require(View<DB_InventoryView>::GetTables());
  require(View<DB_EquipmentView>::GetTables());
}

template <class T>
void InventorySystemSO::Index(IndexedMap<RecordPtr<T>>& map, const RecordList<T>& list) {
  map = {};
  for (const auto& record : list) {
    // A slot's identifier is the item in it.
    if constexpr (std::same_as<T, UserEquipItem>) {
      map[record->type] = record;
      SetRules(*record);
    } else {
      map[record->identifier] = record;
    }
  }
}

void InventorySystemSO::SetRules(UserEquipItem& slot) {
  const auto type = EnumParse<EquippedType>(slot.type).value_or(EquippedType::None);
  for (const SlotRule& rule : SlotRule::all)
    if (type >= rule.first && type <= rule.last) slot.onChange.Rebind(rule.onChange);
}

void InventorySystemSO::SetMaps() {
  const UserInfoModel& userInfo = UserInfoModel::Instance();
  Index(dicGachaLevel, userInfo.gachaLevels);
  Index(inventoryMap, userInfo.inventoryItems);
  Index(equippedMap, userInfo.equippedItems);
  Index(currencyMap, userInfo.currencies);
  Index(inventoryEtcMap, userInfo.inventoryEtc);
}

void InventorySystemSO::CheckMaps() {
  const auto check = [](auto& map, const auto& list) {
    if (map.size() != list.size()) Index(map, list);
  };
  const UserInfoModel& userInfo = UserInfoModel::Instance();
  check(dicGachaLevel, userInfo.gachaLevels);
  check(inventoryMap, userInfo.inventoryItems);
  check(equippedMap, userInfo.equippedItems);
  check(currencyMap, userInfo.currencies);
  check(inventoryEtcMap, userInfo.inventoryEtc);
}

void InventorySystemSO::ColleagueRefresh() {
  nowColleague = InventoryModel::GetEquipItem(EquippedType::Colleague)->identifier;
  // Some of what an ally has learned counts only while it fights.
  StatusConnector::Instance()->RefreshOrigin(StatusOriginType::colleague);
  RequirementItemSO::Get(E_Requirement::CollagueEquip)->LogValue(1);
  UserInfoModel::Instance().SaveToServer(SaveType::Inventory, SavePriority::Middle);
}
