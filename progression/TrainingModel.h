#pragma once

class StatusConnector;
class UserInfoModel;

// Stats that gold raises.
class TrainingModel {
 public:
  // Pushes all that it gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
};
