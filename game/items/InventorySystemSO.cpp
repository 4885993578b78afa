/*
 * Indexes the saved gacha levels, items, slots, currencies and plain counts, so that a record is
 * found by key instead of by a search. The saved parts keep the lists, and the maps take the same
 * records, so a change made through one is seen through the other. Set checks the item tables
 * before loading, SetMaps builds the maps after it, and CheckMaps rebuilds those whose size has
 * drifted. Indexing the slots also binds their change rules. ColleagueRefresh carries a change of
 * the colleague slot on to the stats, the requirements and the save.
 */
#include "game/items/InventorySystemSO.h"

#include <stdexcept>

#include "engine/content/ContentType.h"
#include "game/counters/RequirementItemSO.h"
#include "game/items/InventoryModel.h"
#include "game/items/SlotRule.h"
#include "game/save/parts/SavedCurrency.h"
#include "game/save/parts/SavedGrowth.h"
#include "game/save/parts/SavedInventory.h"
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
  // Starting from an empty map drops the keys whose records have left the list.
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
  // A type that does not parse counts as None, so it gets a rule only where a range includes None.
  const auto type = EnumParse<EquippedType>(slot.type).value_or(EquippedType::None);
  for (const SlotRule& rule : SlotRule::all)
    if (type >= rule.first && type <= rule.last) slot.onChange.Rebind(rule.onChange);
}

void InventorySystemSO::SetMaps() {
  const auto& inventory = SavedInventory::Instance();
  Index(dicGachaLevel, SavedGrowth::Instance().gachaLevels);
  Index(inventoryMap, inventory.inventoryItems);
  Index(equippedMap, inventory.equippedItems);
  Index(currencyMap, SavedCurrency::Instance().currencies);
  Index(inventoryEtcMap, inventory.inventoryEtc);
}

void InventorySystemSO::CheckMaps() {
  const auto check = [](auto& map, const auto& list) {
    // Only the sizes are compared; after a replacement that keeps the count, SetMaps has to run.
    if (map.size() != list.size()) Index(map, list);
  };
  const auto& inventory = SavedInventory::Instance();
  check(dicGachaLevel, SavedGrowth::Instance().gachaLevels);
  check(inventoryMap, inventory.inventoryItems);
  check(equippedMap, inventory.equippedItems);
  check(currencyMap, SavedCurrency::Instance().currencies);
  check(inventoryEtcMap, inventory.inventoryEtc);
}

void InventorySystemSO::ColleagueRefresh() {
  nowColleague = InventoryModel::GetEquipItem(EquippedType::Colleague)->identifier;
  // Some of what an ally has learned counts only while it fights.
  StatusConnector::Instance()->RefreshOrigin(StatusOriginType::colleague);
  RequirementItemSO::Get(E_Requirement::CollagueEquip)->LogValue(1);
  SavedPart::SaveToServer(SaveType::Inventory, SavePriority::Middle);
}
