#pragma once

class StatusConnector;
class UserInfoModel;

// The hero's growth by tiers.
class GrowthModel {
 public:
  // Pushes all that it gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
};
