/*
 * Holds the level, goods and ad count of a storage building. Its methods set the fields first and
 * call Raise() last, so that whoever is told finds the new state. Code that edits productions
 * directly has to call SaveProductionInfo() afterwards.
 */
#pragma once

#include "framework/Date.h"
#include "framework/saved/RecordPtr.h"
#include "framework/saved/UserInfoBuilding.h"
#include "framework/saved/UserInfoProduction.h"

class UserInfoBuildingStorage : public UserInfoBuildingWithEvent<UserInfoBuildingStorage> {
 public:
  using UserInfoBuildingWithEvent::UserInfoBuildingWithEvent;

  // Takes the new level itself, not a step, and applies it at once without a completion date.
  void Upgrade(int64_t level, std::string_view eventName) {
    value = level;
    Raise(eventName);
  }
  // The count replaces the old one, so the caller does the adding and the starting over on a new
  // day.
  void SetAd(int count, Date date, std::string_view eventName) {
    lastAdDate = date.UtcTicks();
    adCount = count;
    Raise(eventName);
  }
  // Tells that the goods have changed.
  void SaveProductionInfo(std::string_view eventName) { Raise(eventName); }

  void SetByJson(std::string_view json) override;

  RecordList<UserInfoProduction> productions;
  int adCount = 0;         // on the day of the date
  int64_t lastAdDate = 0;  // UTC ticks
  FIELDS_OF(UserInfoBuilding, productions, adCount, lastAdDate)
};
