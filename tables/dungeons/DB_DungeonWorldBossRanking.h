#pragma once

#include "tables/layer/Table.h"

// What places of the world boss's ranking earn, from the first place down.
class DB_DungeonWorldBossRanking : public Row<DB_DungeonWorldBossRanking> {
  TABLE(DungeonWorldBossRanking)
  FIELD(Hashtable<int64_t>, dailyReward)
  FIELD(Hashtable<int64_t>, weeklyReward)
  FIELD(int, order)
  // The first and the last place of the band.
  FIELD(int, minValue)
  FIELD(int, maxValue)
};
