#pragma once

#include "engine/core/Event.h"
#include "liveops/events/GameEventInfo.h"

// Gifts for minutes of play. They begin anew with each Korean day.
class GameEvent_Connect : public GameEventInfo {
 public:
  explicit GameEvent_Connect(std::string identifier);

  int64_t Minutes() const { return Saved("_Minute"); }
  // The next step to fetch, from 1.
  int64_t Step() const;
  // The last step that his minutes have reached; 0 for none.
  int CanReward() const;
  // How many minutes are left to the next; 0 when there is none.
  int64_t ReserveTime() const;
  // After each minute that counts.
  Event<> onMinute;

  void Refresh() override;
  bool CheckAlarm() override { return CanReward() >= Step(); }
  Items GetReward() override;

 private:
  void UpdateMinute();
};
