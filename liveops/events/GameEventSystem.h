#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Object.h"
#include "liveops/events/GameEventInfo.h"

// The events that run for a time, as the server last told of them. Who plays without a server has
// none.
class GameEventSystem : public Object {
 public:
  // Takes up what the server has told.
  void RefreshInfo();
  // Asks it again, once in an hour. While it does not answer, all goes on as it was.
  void RefreshEvent();
  // Asks it now, and has the player wait for the answer.
  void ReceiveEventInfo();
  void DailyRefresh();
  // Takes up what the server would tell now: for scripts and tests, which play without one.
  void FollowCalendar();

  // Null when there is no such event. It may be off.
  GameEventInfo* GetInfo(std::string_view identifier) const;
  // One that is on, or else the first of that kind.
  GameEventInfo* GetInfo(EventType type) const;
  const std::vector<std::unique_ptr<GameEventInfo>>& GetInfoList() const { return eventList; }

 private:
  GameEventInfo& AddInfo(const std::string& identifier);

  // Also those that are over: counters know them, and they may come back.
  std::vector<std::unique_ptr<GameEventInfo>> eventList;
};
