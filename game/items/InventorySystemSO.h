#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/IndexedMap.h"
#include "framework/base/SingletonScriptableObject.h"
#include "framework/saved/RecordPtr.h"

class ColleagueInfo;
class ColleagueTechTreeData;
class UserEquipItem;
class UserInfoGacha;
class UserInfoInventoryItem;
class UserInfoLong;
class UserInfoResearch;

// Finds what the player has by name. The lists of the player's state own the records; these maps
// hold the same ones.
class InventorySystemSO : public SingletonScriptableObject<InventorySystemSO> {
 public:
  FIELDS()

  // The colleague that goes into battle, or an empty text.
  std::string nowColleague;
  RecordList<ColleagueInfo> colleagues;
  RecordList<ColleagueTechTreeData> techTreeDatas;

  IndexedMap<RecordPtr<UserInfoGacha>> dicGachaLevel;
  IndexedMap<RecordPtr<UserInfoLong>> currencyMap;
  IndexedMap<RecordPtr<UserInfoInventoryItem>> inventoryMap;
  IndexedMap<RecordPtr<UserInfoLong>> inventoryEtcMap;
  IndexedMap<RecordPtr<UserEquipItem>> equippedMap;

  std::array<RecordPtr<UserInfoResearch>, 2> nowResearchs;
  bool isResearchAlarm = false;

  // Before the player's state is loaded, which knows items by their tables: throws when a table of
  // items is missing, for then nothing may be loaded, and above all nothing saved.
  void Set();
  // Once the player's state is loaded, and whenever it is again.
  void SetMaps();
  // Builds those maps again that no longer match their lists.
  void CheckMaps();
  // After another colleague went into its slot.
  void ColleagueRefresh();
  // Has a slot follow its rules.
  static void SetRules(UserEquipItem& slot);

 private:
  template <class T>
  static void Index(IndexedMap<RecordPtr<T>>& map, const RecordList<T>& list);
};
