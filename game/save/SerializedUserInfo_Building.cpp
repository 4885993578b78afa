/*
 * Carries the buildings between the player's state and the save. SerializeInfo brings the records
 * up to date from the state, and Overwrite builds new containers from what was read and puts them
 * into the state. Each kind leaves its common fields to OverwriteBuilding and ToBuilding and adds
 * its own. Fields without a counterpart in the state get a fixed value on writing, so nothing from
 * an earlier read survives in them.
 */
#include "game/save/SerializedUserInfo_Building.h"

#include "engine/core/Log.h"

namespace {

// Buildings of versions that did not keep these dates start now.
void FillDates(std::initializer_list<int64_t*> dates) {
  // Only a 0, which stands for never, is replaced.
  for (int64_t* date : dates)
    if (*date == 0) *date = DateTimeUtil::NowTicks();
}

}  // namespace

void SerializedBuilding_Farm::Overwrite(const UserInfoBuildingFarm& farm) {
  OverwriteBuilding(farm);
  lastSaveDate = farm.lastSaveDate;
}

RecordPtr<UserInfoBuildingFarm> SerializedBuilding_Farm::ToUserInfo() const {
  auto farm = ToBuilding();
  farm->lastSaveDate = lastSaveDate;
  return farm;
}

void SerializedProduction::Overwrite(const UserInfoProduction& production) {
  produceType = production.produceType;
  value = production.value;
  isLocked = production.isLocked;
  identifier.reset();
}

RecordPtr<UserInfoProduction> SerializedProduction::ToUserInfo() const {
  auto production = MakeRecord<UserInfoProduction>();
  production->produceType = produceType;
  production->value = value;
  production->isLocked = isLocked;
  return production;
}

void SerializedBuilding_Storage::Overwrite(const UserInfoBuildingStorage& storage) {
  OverwriteBuilding(storage);
  productions.clear();
  adCount = storage.adCount;
  lastAdDate = storage.lastAdDate;
}

RecordPtr<UserInfoBuildingStorage> SerializedBuilding_Storage::ToUserInfo() const {
  auto storage = ToBuilding();
  storage->adCount = adCount;
  storage->lastAdDate = lastAdDate;
  return storage;
}

void SerializedBuilding_WorldTree::Overwrite(const UserInfoBuildingWorldTree& tree) {
  OverwriteBuilding(tree);
  targetLevel = tree.targetLevel;
  lastRewardedLevel = 0;
  // Productions have no identifier and are matched by place: with three records and two
  // productions, the first two records are overwritten and the third is dropped.
  Serialize(tree.productions, productions);
  lastSaveDate = tree.lastSaveDate;
  adCount = tree.adCount;
  lastAdDate = tree.lastAdDate;
}

RecordPtr<UserInfoBuildingWorldTree> SerializedBuilding_WorldTree::ToUserInfo() const {
  auto tree = ToBuilding();
  tree->targetLevel = targetLevel;
  tree->productions = Restore(productions);
  tree->lastSaveDate = lastSaveDate;
  tree->adCount = adCount;
  tree->lastAdDate = lastAdDate;
  return tree;
}

void SerializedBuilding_Market::Overwrite(const UserInfoBuildingMarket& market) {
  OverwriteBuilding(market);
  targetLevel = 0;
  refreshDate = market.refreshDateTicks;
  refreshTodayCount = market.refreshTodayCount;
  itemList = market.itemList;
  purchasedItemList = market.purchasedItemList;
}

RecordPtr<UserInfoBuildingMarket> SerializedBuilding_Market::ToUserInfo() const {
  auto market = ToBuilding();
  market->refreshDateTicks = refreshDate;
  market->refreshTodayCount = refreshTodayCount;
  market->itemList = itemList;
  market->purchasedItemList = purchasedItemList;
  return market;
}

// Storage, world tree and market are dereferenced unchecked, so the state must hold all three
// before it is saved.
void SerializedUserInfo_Building::SerializeInfo(const UserInfoModel& state) {
  Serialize(state.farms, farms);
  Serialize(*state.storage, storage);
  Serialize(*state.worldTree, worldTree);
  Serialize(*state.market, market);
  Serialize(state.factories, factories);
}

void SerializedUserInfo_Building::Overwrite(UserInfoModel& state) {
  // Replaces the whole list, so a save without farms leaves the state with none.
  state.farms = Restore(farms);
  for (const auto& farm : state.farms)
    FillDates({&farm->createDate, &farm->updateDate, &farm->lastSaveDate});
  // When the save has none, the state keeps the storage it had, and only the log tells.
  if (storage) {
    state.storage = storage->ToUserInfo();
    FillDates({&state.storage->createDate, &state.storage->updateDate, &state.storage->lastAdDate});
  } else {
    Log::Error("the save holds no town store");
  }
  if (worldTree) {
    state.worldTree = worldTree->ToUserInfo();
    FillDates(
        {&state.worldTree->createDate, &state.worldTree->updateDate, &state.worldTree->lastAdDate});
  } else {
    Log::Error("the save holds no world tree");
  }
  // No complaint when it is missing, since older saves have no market; the state keeps its own.
  if (market) state.market = market->ToUserInfo();
  state.factories = Restore(factories);
}
