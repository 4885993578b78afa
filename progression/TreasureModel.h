#pragma once

#include <string_view>

class StatusConnector;
class UserInfoModel;

// Treasures and what they do.
class TreasureModel {
 public:
  // Pushes all that it gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);

  // Ends in a battle what the treasure does there.
  static void OnUnequip(std::string_view identifier);
};
