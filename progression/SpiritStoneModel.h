#pragma once

class StatusConnector;
class UserInfoModel;

// The stones that the pet throws.
class SpiritStoneModel {
 public:
  // Pushes all that it gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
};
