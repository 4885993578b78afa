#pragma once

#include "liveops/events/GameEventInfo.h"

// A board that pays for coming, once on each Korean day.
class GameEvent_Attendance : public GameEventInfo {
 public:
  using GameEventInfo::GameEventInfo;

  // How often he has come. It never begins anew.
  int64_t Step() const { return Saved("_Step"); }
  bool isInfinity() const;
  // Whether he has had all of it, and not just today.
  bool IsOver() const;
  bool CanReward() const;
  bool CheckAlarm() override { return CanReward(); }
  Items GetReward() override;
};
