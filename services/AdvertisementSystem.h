#pragma once

#include "framework/base/SingletonScriptableObject.h"

class StatusConnector;
class UserInfoModel;

// Rewarded ads, and the buffs that they give for a while.
class AdvertisementSystem : public SingletonScriptableObject<AdvertisementSystem> {
 public:
  FIELDS()

  // Takes up which ads the player has seen.
  void SetInfo();
  // Pushes the buffs that run.
  void SetStatus(UserInfoModel& userInfoModel, StatusConnector& statusConnector);
  bool IsBuffActiveAny();
  // The player has watched one, or skipped it.
  void AddRequirement();
};
