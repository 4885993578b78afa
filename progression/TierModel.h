#pragma once

class StatusConnector;
class UserInfoModel;

// The hero's promotions.
class TierModel {
 public:
  // Pushes all that it gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
};
