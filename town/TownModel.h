#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/items/Price.h"
#include "tables/layer/RowPtr.h"
#include "tables/town/TownBuildingType.h"

class DB_FieldBuilding;
class DB_FieldFarm;
class DB_FieldStorageLevel;
class DB_FieldWorldTree;
class StatusConnector;
class UserInfoModel;

// What the player can do with a building just now.
ENUM(TownBuildingState, None = -1, LevelLessToBuild = 0, UnableToBuild = 1, EnableToBuild = 2,
     LevelUpEnable = 3, LevelUpUnable = 4, LevelUpPlaying = 5, LeveUpComplete = 6, End = 7)

// The player's town: what stands in it, what more costs, and the ways to build and to raise it. Its
// levels are those of the player's state, of which it keeps no copy. What the farms grow lies in
// TownStorageInfo, what the market offers in TownShop, and what the mine digs in TownMine.
//
//   if (TownModel::GetBuildingState("Farm1") == TownBuildingState::EnableToBuild)
//     TownModel::FieldBuildingConstruction("Farm1");
class TownModel {
 public:
  // --- What there is ---

  static RowPtr<DB_FieldBuilding> GetBuildingData(std::string_view building);
  static RowPtr<DB_FieldFarm> GetFarmData(std::string_view farm);
  static TownBuildingType GetBuildingType(std::string_view building);
  static std::string GetTitle(std::string_view building);
  static std::string GetBuildingIcon(std::string_view building);
  // Of the town's numbers.
  static float GetCommon(std::string_view name);

  // 0 for what is not built.
  static int GetLevel(std::string_view building);
  static int GetFarmLevel(std::string_view farm) { return GetLevel(farm); }
  static int myWorldTreeLevel();
  static int worldTreeMaxLevel();
  static int nextWorldTreeLevel();
  // As the tree allows today.
  static int GetMaxBuildingLevel(std::string_view building);
  // How far the tree must grow until that one may; 0 when no tree is tall enough.
  static int GetTreeLevelForNext(std::string_view building);

  static RowPtr<DB_FieldWorldTree> GetWorldTreeData(int level);
  static RowPtr<DB_FieldWorldTree> GetMyWorldTreeData();
  static RowPtr<DB_FieldStorageLevel> GetStorageData(int level);
  // The buildings that the tree allows from that level on.
  static std::vector<RowPtr<DB_FieldBuilding>> GetUnlockBuilding(int treeLevel);

  // Built farms, in the order of the list; another one than that, or itself if it is the only one.
  static std::vector<std::string> GetFarmList();
  static std::string GetBuildingFarmPrevID(std::string_view farm) { return StepFarm(farm, -1); }
  static std::string GetBuildingFarmNextID(std::string_view farm) { return StepFarm(farm, 1); }

  // --- Farms that raise a stat ---

  static double GetFarmStatusValue(std::string_view farm, int level);
  // Pushes what all of them give, and what one gives.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
  static void SetNewStatus(std::string_view farm);

  // --- Seeds that the tree itself bears ---

  // It keeps no more than its level allows, but takes none away.
  static void SaveProduct(int64_t seeds);
  static bool IsMaxInStorage();

  // --- What it costs ---

  // The next level, from that one on; without one from its own.
  static Price GetUpgradeCost(std::string_view building, int nowLevel = -1);
  static Price GetBuildCost(std::string_view building);
  // Whether the tree allows another level and the player can pay it.
  static bool CanLevelUp(std::string_view building);
  static TownBuildingState GetBuildingState(std::string_view building);
  // In the order of the list, those that can be built some day and those that stand.
  static std::vector<RowPtr<DB_FieldBuilding>> GetBuildingList();
  static bool CanBuildAnyFarm();
  // The cheapest first.
  static std::vector<std::string> GetLevelUpEnableFarmList();

  // --- Building ---

  // True when it is done and paid. A refused one has told the player why, and nothing has changed.
  static bool FieldBuildingConstruction(std::string_view building);
  // A level of the world tree also gives its gifts.
  static bool FieldBuildingLevelUp(std::string_view building);
  static PerRun<Event<const std::string&>> onBuilt;
  static PerRun<Event<const std::string&>> onLevelUp;
  // What has been paid for, now or long ago: the building, and its next level.
  static void Construct(std::string_view building);
  static void Raise(std::string_view building);

 private:
  static std::string StepFarm(std::string_view farm, int by);
};
