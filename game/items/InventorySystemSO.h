#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/IndexedMap.h"
#include "framework/base/SingletonScriptableObject.h"
#include "framework/saved/RecordPtr.h"
#include "tables/layer/RowPtr.h"

class ColleagueInfo;
class ColleagueTechTreeData;
class DB_EquipmentView;
class DB_InventoryView;
class UserEquipItem;
class UserInfoGacha;
class UserInfoInventoryItem;
class UserInfoLong;
class UserInfoResearch;

// Finds items and what the player has of them by name. The lists of the player's state own the
// records; these maps hold the same ones.
class InventorySystemSO : public SingletonScriptableObject<InventorySystemSO> {
 public:
  InventorySystemSO();
  ~InventorySystemSO() override;

  // Every item there is, and those that have levels and ranks.
  IndexedMap<RowPtr<DB_InventoryView>> inventoryViewMap;
  IndexedMap<RowPtr<DB_EquipmentView>> equipmentViewMap;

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

  // The maps of content. Before the player's state is loaded, which keeps the items found here.
  void Set();
  // All that follows from the player's state. Once it is loaded, and whenever it is again.
  void SetAfterUserInfo();

  void SetMaps();
  // Builds those maps again that no longer match their lists.
  void CheckMaps();
  void SetResearches();
  void SetColleagueInfo();
  // After another colleague went into its slot.
  void ColleagueRefresh();

 private:
  bool hasMaps = false;
};
