#pragma once

#include "tables/layer/View.h"
#include "tables/stages/DB_StageDifficulty.h"

class DB_InventoryView;

// What can be fought level by level: the stages of the road and the levels of the dungeons.
class DB_DungeonView : public TableView {
  VIEW_FIELD(int64_t, level)
  VIEW_FIELD(AmountsOf<DB_InventoryView>, clearReward)
  // The foes in the order of their coming, by DB_StageEnemy's order.
  VIEW_FIELD(std::vector<int>, enemyDatas)
  VIEW_FIELD(NameOf<DB_StageDifficulty>, difficultyData)
  VIEW_FIELD(std::vector<int>, waveEnemyCount)
  VIEW_FIELD(std::string, combatEffectGroup)

 protected:
  // What holds for the rows of each of its tables.
  static void CheckLevels(TableCheck& check);
};
