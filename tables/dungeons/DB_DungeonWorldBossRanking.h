#pragma once

#include "tables/layer/Table.h"

class DB_InventoryView;

// What places of the world boss's ranking earn, from the first place down.
class DB_DungeonWorldBossRanking : public Row<DB_DungeonWorldBossRanking> {
  TABLE(DungeonWorldBossRanking)
  FIELD(AmountsOf<DB_InventoryView>, dailyReward)
  FIELD(AmountsOf<DB_InventoryView>, weeklyReward)
  FIELD(int, order)
  // The first and the last place of the band.
  FIELD(int, minValue)
  FIELD(int, maxValue)

  static void CheckRows(TableCheck& check);
};
