#pragma once

#include "framework/DateTimeUtil.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/UserInfoBuilding.h"
#include "framework/saved/UserInfoProduction.h"

// The building in the middle of the town.
class UserInfoBuildingWorldTree : public UserInfoBuildingWithEvent<UserInfoBuildingWorldTree> {
 public:
  using UserInfoBuildingWithEvent::UserInfoBuildingWithEvent;

  // The level rises at once when the date of completion has come already.
  void Upgrade(int64_t level, Date completion, std::string_view eventName) {
    targetLevel = level;
    upgradeEstimatedDate = completion.UtcTicks();
    if (DateTimeUtil::NowTicks() >= upgradeEstimatedDate) value = targetLevel;
    Raise(eventName);
  }
  void SetAd(int count, Date date, std::string_view eventName) {
    lastAdDate = date.UtcTicks();
    adCount = count;
    Raise(eventName);
  }
  // Tells that the goods have changed.
  void SaveProductionInfo(std::string_view eventName) { Raise(eventName); }

  void SetByJson(std::string_view json) override;

  RecordList<UserInfoProduction> productions;
  int adCount = 0;          // on the day of the last ad
  int64_t targetLevel = 0;  // where an upgrade under way leads
  // In UTC ticks.
  int64_t upgradeEstimatedDate = 0;
  int64_t lastSaveDate = 0;
  int64_t lastAdDate = 0;
  FIELDS_OF(UserInfoBuilding, productions, adCount, targetLevel, lastSaveDate, lastAdDate)
};
