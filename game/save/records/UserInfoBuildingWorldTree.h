#pragma once

#include "framework/time/DateTimeUtil.h"
#include "game/save/records/UserInfoBuildingWithGoods.h"

// The building in the middle of the town.
class UserInfoBuildingWorldTree : public UserInfoBuildingWithGoods<UserInfoBuildingWorldTree> {
 public:
  using UserInfoBuildingWithGoods::UserInfoBuildingWithGoods;

  // The level rises at once when the date of completion has come already.
  void Upgrade(int64_t level, Date completion, std::string_view eventName) {
    targetLevel = level;
    upgradeEstimatedDate = completion.UtcTicks();
    if (DateTimeUtil::NowTicks() >= upgradeEstimatedDate) value = targetLevel;
    Raise(eventName);
  }

  void SetByJson(std::string_view json) override;

  int64_t targetLevel = 0;  // where an upgrade under way leads
  // In UTC ticks.
  int64_t upgradeEstimatedDate = 0;
  int64_t lastSaveDate = 0;
  SAVED(value, targetLevel, createDate, updateDate, (always0, "lastRewardedLevel"), position,
        productions, lastSaveDate, adCount, lastAdDate, (upgradeEstimatedDate), identifier)
};
