#pragma once

class StatusConnector;
class UserInfoModel;

// Research, which takes real time.
class ResearchModel {
 public:
  // Pushes all that it gives to the hero's stats.
  static void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);

  // Finishes what is due and fills the slots of what is under way.
  static void Set();
};
