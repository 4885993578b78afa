#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "tables/layer/RowPtr.h"

class DB_DataStatus;
class DB_GrowthTier;
class StatusConnector;
class UserInfoModel;

// The hero's growth by tiers. The levels of a tier's three trainings are its points; two marks on
// the way pay rewards, and all of them together lead to the next tier.
class GrowthModel {
 public:
  // What a step of growth has led to, in this order: "reward1", "reward2", "tierup".
  struct Growth {
    bool isGrown = false;
    std::vector<std::string> reached;
  };
  // Buys up to so many levels of one of the tier's trainings, pays every mark that they cross, and
  // goes on to the next tier when this one is complete.
  static Growth LevelUp(std::string_view identifier, int count);
  // One of the tier's trainings can buy a level now.
  static bool CheckLevelUp();

  // --- Tiers, from 1 ---

  static int nowTier();
  static int lastTier();
  static int nextTier();
  static int GetCount();
  static RowPtr<DB_GrowthTier> Get(int num);
  static RowPtr<DB_GrowthTier> Get(std::string_view identifier);
  static RowPtr<DB_GrowthTier> GetNowData();
  static RowPtr<DB_GrowthTier> GetPrevData();
  static RowPtr<DB_GrowthTier> GetNextData();
  static RowPtr<DB_GrowthTier> GetLastData();
  static int GetTier(std::string_view identifier);
  // What reaching the tier gives.
  static std::vector<std::pair<RowPtr<DB_DataStatus>, double>> GetStatus(const DB_GrowthTier& row);

  static bool IsMaxPoint();
  static bool IsMaxPoint(std::string_view identifier);
  static bool IsTierUp();
  // False, and nothing changed, before the tier is complete and after the last one.
  static bool TierUp();

  // --- The tier's points and marks ---

  static int64_t GetNowPoint();
  static int64_t GetNecessaryPoint(int tier);
  static int64_t GetNowNecessaryPoint();
  static int64_t GetReward1Point(int tier);
  static int64_t GetReward2Point(int tier);
  static int64_t GetNowRequire1Point();
  static int64_t GetNowRequire2Point();
  // An empty item where there is none.
  static std::pair<std::string, int64_t> GetNowReward1();
  static std::pair<std::string, int64_t> GetNowReward2();

  // --- The same on the scale that runs on through all tiers ---

  static int64_t GetNowRequire1ViewPoint();
  static int64_t GetNowRequire2ViewPoint();
  static int64_t GetStartPoint(int tier);
  static int64_t GetNowStartPoint();
  static int64_t GetNowViewPoint();
  static int64_t GetNextStartPoint();

  // Pushes what all tiers so far give to the hero's stats.
  static void SetStatus(UserInfoModel& userInfo, StatusConnector& statusConnector);
};
