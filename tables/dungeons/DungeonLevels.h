#pragma once

#include "tables/dungeons/DB_DungeonView.h"

// The levels of one kind of dungeon, named "Dungeon", the kind and the level; the last is the
// highest.
template <class T>
class DungeonLevels : public Row<T>, public DB_DungeonView {
  FIELD(int64_t, level)
  FIELD(Hashtable<int64_t>, clearReward)
  FIELD(std::vector<int>, enemyDatas)
  FIELD(NameOf<DB_StageDifficulty>, difficultyData)
  FIELD(std::vector<int>, waveEnemyCount)
  FIELD(std::string, combatEffectGroup)
};
