/*
 * Gives the buildings of a save their records, each with the keys it has in the document.
 * SerializedBuildingData holds what they share and copies it both ways; each record adds its own
 * fields and names them all in FIELDS, since their order differs from one to another.
 * SerializedUserInfo_Building gathers the records into one part, where the single buildings are
 * optional, so that one missing from a save can be told from one whose fields are all 0.
 */
#pragma once

#include "game/save/SerializedUserInfoBase.h"
#include "game/save/records/UserInfoBuildingFarm.h"
#include "game/save/records/UserInfoBuildingMarket.h"
#include "game/save/records/UserInfoBuildingStorage.h"
#include "game/save/records/UserInfoBuildingWorldTree.h"

// What every building has.
template <class T>
struct SerializedBuildingData : SerializedData<T> {
  int64_t value = 0;  // the level
  int64_t createDate = 0;
  int64_t updateDate = 0;
  int position = 0;

  // Named apart from Overwrite, so that a record's own Overwrite can call it and then copy the
  // fields only that kind has.
  void OverwriteBuilding(const T& building) {
    value = building.value;
    createDate = building.createDate;
    updateDate = building.updateDate;
    position = building.position;
    // The base depends on T, so without `this->` the name would not be found.
    this->identifier = building.identifier;
  }
  // Makes a whole T rather than a plain building, so the caller can go on to set the fields only
  // that kind has, as the farm does with lastSaveDate.
  RecordPtr<T> ToBuilding() const {
    auto building = MakeRecord<T>();
    building->value = value;
    building->createDate = createDate;
    building->updateDate = updateDate;
    building->position = position;
    building->identifier = this->identifier;
    return building;
  }
};

// Needs no more than the common fields; the factories are kept in it.
struct SerializedBuilding : SerializedBuildingData<UserInfoBuilding> {
  FIELDS(value, createDate, updateDate, position, identifier)

  void Overwrite(const UserInfoBuilding& building) { OverwriteBuilding(building); }
  RecordPtr<UserInfoBuilding> ToUserInfo() const { return ToBuilding(); }
};

struct SerializedBuilding_Farm : SerializedBuildingData<UserInfoBuildingFarm> {
  int64_t lastSaveDate = 0;
  FIELDS(value, createDate, updateDate, position, lastSaveDate, identifier)

  void Overwrite(const UserInfoBuildingFarm& farm);
  RecordPtr<UserInfoBuildingFarm> ToUserInfo() const;
};

struct SerializedProduction : OpenRecord {
  std::string produceType;
  int64_t value = 0;
  bool isLocked = false;
  std::optional<std::string> identifier;  // always null
  FIELDS(produceType, value, isLocked, identifier)

  void Overwrite(const UserInfoProduction& production);
  RecordPtr<UserInfoProduction> ToUserInfo() const;
};
// Known by their places alone.
inline bool IsOf(const SerializedProduction&, const UserInfoProduction&) { return true; }

struct SerializedBuilding_Storage : SerializedBuildingData<UserInfoBuildingStorage> {
  std::vector<SerializedProduction> productions;  // always empty: its goods are currencies
  int adCount = 0;
  int64_t lastAdDate = 0;
  FIELDS(value, createDate, updateDate, position, productions, adCount, lastAdDate, identifier)

  void Overwrite(const UserInfoBuildingStorage& storage);
  RecordPtr<UserInfoBuildingStorage> ToUserInfo() const;
};

struct SerializedBuilding_WorldTree : SerializedBuildingData<UserInfoBuildingWorldTree> {
  int64_t targetLevel = 0;
  int lastRewardedLevel = 0;  // always 0
  std::vector<SerializedProduction> productions;
  int64_t lastSaveDate = 0;
  int adCount = 0;
  int64_t lastAdDate = 0;
  // This order, not that of the members, is the one in the document: targetLevel comes right after
  // value, ahead of the dates from the base.
  FIELDS(value, targetLevel, createDate, updateDate, lastRewardedLevel, position, productions,
         lastSaveDate, adCount, lastAdDate, identifier)

  void Overwrite(const UserInfoBuildingWorldTree& tree);
  RecordPtr<UserInfoBuildingWorldTree> ToUserInfo() const;
};

struct SerializedBuilding_Market : SerializedBuildingData<UserInfoBuildingMarket> {
  int64_t targetLevel = 0;  // always 0
  int64_t refreshDate = 0;
  int refreshTodayCount = 0;
  std::vector<std::string> itemList;
  std::vector<std::string> purchasedItemList;
  FIELDS(value, targetLevel, createDate, updateDate, position, refreshDate, refreshTodayCount,
         itemList, purchasedItemList, identifier)

  void Overwrite(const UserInfoBuildingMarket& market);
  RecordPtr<UserInfoBuildingMarket> ToUserInfo() const;
};

struct SerializedUserInfo_Building : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Building;
  std::vector<SerializedBuilding_Farm> farms;
  // Empty until a save that has one is read or SerializeInfo first fills it, for Serialize puts in
  // a missing record.
  std::optional<SerializedBuilding_Storage> storage;
  std::optional<SerializedBuilding_WorldTree> worldTree;
  std::optional<SerializedBuilding_Market> market;  // none in saves of older versions
  std::vector<SerializedBuilding> factories;
  FIELDS(farms, storage, worldTree, market, factories)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;
};
