#pragma once

#include "engine/core/Component.h"

class DB_DungeonWorldBossRanking;
class Text;

// What a place in the world boss's ranking earns, by the day and by the week.
class UI_WorldBossRewardItem : public Component {
 public:
  Ref<Text> rank;
  Ref<Text> dailyReward;
  Ref<Text> weeklyReward;
  FIELDS(rank, dailyReward, weeklyReward)

  void Set(const DB_DungeonWorldBossRanking& row);
  // The player's own, or how hard he has hit it.
  void SetMyRanking();
};
