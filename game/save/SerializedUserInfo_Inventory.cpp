#include "game/save/SerializedUserInfo_Inventory.h"

#include <unordered_set>

#include "game/items/InventoryModel.h"
#include "game/save/records/UserEquipItem.h"

void SerializedAfk::Overwrite(const UserInfoAfk& afk) {
  gold = afk.gold.value;
  Serialize(afk.rewards, rewards);
  lastSaveDate = afk.lastSaveDate;
  lastRewardedDate = afk.lastRewardedDate;
  identifier = afk.identifier;
}

RecordPtr<UserInfoAfk> SerializedAfk::ToUserInfo() const {
  auto afk = MakeRecord<UserInfoAfk>(identifier);
  afk->gold.identifier = "gold";
  afk->gold.value = gold;
  afk->rewards = Restore(rewards);
  afk->lastSaveDate = lastSaveDate;
  afk->lastRewardedDate = lastRewardedDate;
  return afk;
}

void SerializedInventoryItem::Overwrite(const UserInfoInventoryItem& item) {
  value = item.value;
  level = item.level;
  stampList = item.stampList;
  identifier = item.identifier;
}

RecordPtr<UserInfoInventoryItem> SerializedInventoryItem::ToUserInfo() const {
  auto item = MakeRecord<UserInfoInventoryItem>(identifier);
  item->value = value;
  item->level = level;
  item->stampList = stampList;
  return item;
}

void SerializedColleague::Overwrite(const UserInfoColleague& colleague) {
  level = colleague.level;
  treePoint = colleague.treePoint;
  tier = colleague.upgrade;
  Serialize(colleague.trees, trees);
  identifier = colleague.identifier;
}

RecordPtr<UserInfoColleague> SerializedColleague::ToUserInfo() const {
  return MakeRecord<UserInfoColleague>(identifier, level, treePoint, tier, Restore(trees));
}

void SerializedUserInfo_Inventory::SerializeInfo(const UserInfoModel& state) {
  Serialize(*state.afk, afk);
  Serialize(*state.afkBonus, afkBonus);
  Serialize(state.inventoryItems, inventoryItems);
  inventoryItems.insert(inventoryItems.end(), unknownItems.begin(), unknownItems.end());
  Serialize(state.inventoryEtc, inventoryEtc);
  Serialize(state.equippedItems, equippedItems);
  Serialize(state.colleagues, colleagues);
  newItemList = state.newItemList;
}

void SerializedUserInfo_Inventory::Overwrite(UserInfoModel& state) {
  state.afk = afk ? afk->ToUserInfo() : MakeRecord<UserInfoAfk>("Afk");
  state.afkBonus = afkBonus ? afkBonus->ToUserInfo() : MakeRecord<UserInfoAfk>("AfkBonus");

  state.newItemList.clear();
  std::unordered_set<std::string_view> newItems;
  for (const std::string& item : newItemList)
    if (newItems.insert(item).second) state.newItemList.push_back(item);
  const auto mark = [&](auto& list) {
    for (const auto& record : list)
      record->isNewItem = record->isNewItemReal = newItems.contains(record->identifier);
  };

  state.inventoryItems.clear();
  unknownItems.clear();
  for (const SerializedInventoryItem& item : inventoryItems) {
    if (InventoryModel::Get(item.identifier))
      state.inventoryItems.push_back(item.ToUserInfo());
    else
      unknownItems.push_back(item);
  }
  state.inventoryEtc = Restore(inventoryEtc);
  state.equippedItems = Restore(equippedItems, &SerializedString::ToUserEquipItem);
  state.colleagues = Restore(colleagues);
  mark(state.inventoryItems);
  mark(state.inventoryEtc);
  mark(state.colleagues);
}
