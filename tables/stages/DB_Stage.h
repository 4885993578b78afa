#pragma once

#include "tables/common/AttributeType.h"
#include "tables/dungeons/DB_DungeonView.h"
#include "tables/stages/DB_StageChapter.h"
#include "tables/stages/DB_StageDrop.h"
#include "tables/stages/StageType.h"

// The stages of the road, in their order.
class DB_Stage : public Row<DB_Stage>, public DB_DungeonView {
  TABLE(Stage)
  FIELD(int64_t, level)
  FIELD(NameOf<DB_StageChapter>, chapterName)
  FIELD(StageType, stageType)
  FIELD(std::vector<int>, enemyDatas)
  FIELD(Link<DB_StageDrop>, dropData)
  FIELD(AmountsOf<DB_InventoryView>, clearReward)
  FIELD(NameOf<DB_StageDifficulty>, difficultyData)
  // How far apart its foes come, in units of GameConfig's enemyGroupXIntervalOfUnit.
  FIELD(float, intervalMultiplier)
  FIELD(std::vector<int>, waveEnemyCount)
  FIELD(int, orderInChapter)
  FIELD(std::string, combatEffectGroup)
  // Its boss's; None without a boss.
  FIELD(AttributeType, attributeType)

  static void CheckRows(TableCheck& check);
};
