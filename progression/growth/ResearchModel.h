#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

#include "framework/saved/RecordPtr.h"
#include "framework/time/Date.h"
#include "game/save/records/UserInfoResearch.h"
#include "tables/layer/RowPtr.h"

class DB_DataStatus;
class DB_Research;
class StatusConnector;
class UserInfoModel;
enum class CurrencyType : int;

// Research: stats that take real time to rise, also while the game is closed. One is studied at a
// time, later two.
class ResearchModel {
 public:
  using Slots = std::array<RecordPtr<UserInfoResearch>, 2>;

  static int count();
  static RowPtr<DB_Research> Get(std::string_view name);
  static RowPtr<DB_Research> Get(int index);
  static std::string GetIcon(std::string_view identifier);
  static std::string GetLocalName(std::string_view identifier);

  // None for one that was never begun.
  static RecordPtr<UserInfoResearch> GetResearch(std::string_view identifier);
  static int64_t GetNowLevel(std::string_view identifier);
  static int64_t GetMaxLevel(std::string_view identifier);
  static bool IsLevelMax(std::string_view identifier);

  // What that level costs, and how many seconds it takes.
  static std::pair<int64_t, float> GetCost(std::string_view researchId, int64_t level);
  static int64_t GetCost(std::string_view identifier);
  static CurrencyType GetCostType(std::string_view identifier);
  static bool IsUpgradeCostEnough(std::string_view identifier);
  static float GetUpgradeSeconds(std::string_view identifier, int64_t level);
  static float GetUpgradeSeconds(std::string_view identifier);
  static std::string GetStatus(std::string_view identifier);
  static RowPtr<DB_DataStatus> GetStatusData(std::string_view identifier);
  static double GetValue(std::string_view identifier, int64_t level);

  // --- What is studied now ---

  // In the order in which they began; empty places are none.
  static const Slots& nowResearchs();
  static const Slots& GetNowResearchs() { return nowResearchs(); }
  static RecordPtr<UserInfoResearch> GetNowResearch(std::string_view identifier);
  static bool CheckUpgrade(std::string_view identifier);
  static int GetNowResearchingCount();
  static Date GetUpdateEndDate(int order);
  // The stage that opens the second place, and rubies a second for finishing at once.
  static int64_t slotOpenStage();
  static int64_t immediatlyCostPerSecond();
  // After what is due has made room.
  static bool HasEmptySpace();
  // As the places stand, for whoever draws: this redraws nothing.
  static bool IsFull();
  static void SubscribeNowResearches(const UserInfoResearch::Changed::Listener& listener);
  static void UnSubscribeNowResearches(const UserInfoResearch::Changed::Listener& listener);

  // Takes up what is being studied. Once the player's state is loaded.
  static void SetResearches();
  // Finishes what is due and fills the places of what is under way.
  static void Set();

  // Whether a place is free, and he can pay.
  static bool CanStart(std::string_view identifier);
  // These tell whether anything happened; if not, nothing was paid.
  static bool StartResearch(std::string_view identifier);
  // Finishes the level at once, for rubies.
  static bool PurchaseResearch(std::string_view identifier);
  // Forgets all of it and gives the price back.
  static bool ResetResearch();

  // Pushes all that it gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
};
