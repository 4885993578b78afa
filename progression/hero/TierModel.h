#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "tables/layer/RowPtr.h"

class DB_DataStatus;
class DB_UserTier;
class StatusConnector;
class UserInfoModel;

// The hero's promotions. Each is won in a battle, and its stats take the place of those before.
class TierModel {
 public:
  static int64_t nowTier();
  static int count();
  static RowPtr<DB_UserTier> Get(std::string_view identifier);
  static RowPtr<DB_UserTier> Get(int num);
  static std::string GetID(int num);
  static RowPtr<DB_UserTier> GetNowTierData();
  static std::string GetLocalName(std::string_view identifier);
  static int64_t GetTier(std::string_view identifier);
  // How the hero looks in the costume that it rewards.
  static std::string GetCostume(std::string_view identifier);
  static std::vector<std::pair<RowPtr<DB_DataStatus>, double>> GetStatus(
      std::string_view identifier);

  // Whether there is such a tier and the game has come that far.
  static bool IsValid(int64_t tier);
  // The tier whose challenge opens at that level of the world tree, or none.
  static RowPtr<DB_UserTier> GetChallengeOpenData(int worldTreeLevel);
  static bool IsChallengeOpenLevel(int worldTreeLevel);

  // The hero has won the battle for the tier at which the root's dungeon stands.
  static void OnTierBattelEnd();

  // Pushes what the tier gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfo, StatusConnector& statusConnector);
};
