#pragma once

#include "engine/core/Component.h"

class DB_DungeonWorldBossRanking;
class Image;
class Text;

// What a place in the world boss's ranking earns, by the day and by the week.
class UI_WorldBossRewardItem : public Component {
 public:
  Ref<Image> card;
  Ref<Text> rank;
  Ref<Text> dailyReward;
  Ref<Text> weeklyReward;
  FIELDS(card, rank, dailyReward, weeklyReward)

  void Set(const DB_DungeonWorldBossRanking& row);
  // The player's own, or how hard he has hit it.
  void SetMyRanking();
};
