#pragma once

#include "engine/core/Callback.h"
#include "liveops/events/MissionEvent.h"

// Quests for two weeks, and packages of the store that are sold only then.
class GameEvent_Rush : public MissionEvent {
 public:
  explicit GameEvent_Rush(std::string identifier);

  std::vector<Mission> GetMissions() const override;
  std::vector<Goods> GetGoods() const override;

  // False, with a word why, when it is sold out or unknown. Then the store decides.
  bool Purchase(const std::string& package, Callback<void()> onComplete);

 protected:
  void ResetShop() override;
  const char* RewardReason() const override { return "Event_Rush_Mission_Complete"; }

 private:
  // Also of what was paid for in another run of the game.
  void OnPurchased(const std::string& product);
};
