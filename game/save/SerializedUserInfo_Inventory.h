#pragma once

#include "game/save/SerializedUserInfoBase.h"
#include "game/save/records/StampBoxInfo.h"
#include "game/save/records/UserInfoAfk.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/save/records/UserInfoInventoryItem.h"

struct SerializedAfk : SerializedData<UserInfoAfk> {
  BigInteger gold;
  std::vector<SerializedLong> rewards;
  int64_t lastSaveDate = 0;
  int64_t lastRewardedDate = 0;
  FIELDS(gold, rewards, lastSaveDate, lastRewardedDate, identifier)

  void Overwrite(const UserInfoAfk& afk);
  RecordPtr<UserInfoAfk> ToUserInfo() const;
};

struct SerializedInventoryItem : SerializedData<UserInfoInventoryItem> {
  int64_t value = 0;
  int level = 0;
  std::vector<SerializedStampBoxInfo> stampList;
  FIELDS(value, level, stampList, identifier)

  void Overwrite(const UserInfoInventoryItem& item);
  RecordPtr<UserInfoInventoryItem> ToUserInfo() const;
};

struct SerializedColleague : SerializedData<UserInfoColleague> {
  int64_t level = 0;
  int64_t treePoint = 0;
  int64_t tier = 0;
  std::vector<SerializedLong> trees;
  FIELDS(level, treePoint, tier, trees, identifier)

  void Overwrite(const UserInfoColleague& colleague);
  RecordPtr<UserInfoColleague> ToUserInfo() const;
};

struct SerializedUserInfo_Inventory : SerializedUserInfoBase {
  static constexpr SaveType saveType = SaveType::Inventory;
  // A player whose save has none begins to gather anew: from "never" on, it would be a fortune.
  std::optional<SerializedAfk> afk;
  std::optional<SerializedAfk> afkBonus;
  std::vector<SerializedInventoryItem> inventoryItems;
  std::vector<SerializedLong> inventoryEtc;
  std::vector<SerializedString> equippedItems;
  std::vector<SerializedColleague> colleagues;
  std::vector<std::string> newItemList;
  FIELDS(afk, afkBonus, inventoryItems, inventoryEtc, equippedItems, colleagues, newItemList)

  void SerializeInfo(const UserInfoModel& state) override;
  void Overwrite(UserInfoModel& state) override;

 private:
  // Items that this version of the game does not know. They stay in the save: another may.
  std::vector<SerializedInventoryItem> unknownItems;
};
