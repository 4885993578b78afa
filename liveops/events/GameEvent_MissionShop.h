#pragma once

#include "liveops/events/MissionEvent.h"

// Missions pay coins, and a shop takes them. With the run the coins go.
class GameEvent_MissionShop : public MissionEvent {
 public:
  using MissionEvent::MissionEvent;

  std::vector<Mission> GetMissions() const override;
  std::vector<Goods> GetGoods() const override;

  // What it gave; nothing, and a word why, when it cannot be had.
  Items Purchase(const std::string& item);

 protected:
  void ResetShop() override;
  const char* RewardReason() const override { return "Event_MissionShop_Mission_Complete"; }
};
