/*
 * Adds to a building the time of its last save and tells listeners of each change made through its
 * setters. Both setters store the new value before raising the event, so a listener reads the new
 * state.
 */
#pragma once

#include "framework/time/Date.h"
#include "game/save/records/UserInfoBuilding.h"

class UserInfoBuildingFarm : public UserInfoBuildingWithEvent<UserInfoBuildingFarm> {
 public:
  using UserInfoBuildingWithEvent::UserInfoBuildingWithEvent;

  // Takes the level to reach, not a step: Upgrade(5, ...) at level 3 gives 5.
  void Upgrade(int64_t level, std::string_view eventName) {
    value = level;
    Raise(eventName);
  }
  void SetLastSaveDate(Date date, std::string_view eventName) {
    lastSaveDate = date.UtcTicks();
    Raise(eventName);
  }

  void SetByJson(std::string_view json) override;

  int64_t lastSaveDate = 0;  // UTC ticks
  // The same as text, written anew before each save.
  std::string checkLastSaveDate;
  SAVED(value, createDate, updateDate, position, lastSaveDate, (checkLastSaveDate), identifier)
};
