#pragma once

#include "tables/dungeons/DB_DungeonView.h"
#include "tables/layer/Tables.h"

// The levels of one kind of dungeon, named "Dungeon", the kind and the level; the last is the
// highest.
template <class T>
class DungeonLevels : public Row<T>, public DB_DungeonView {
  FIELD(int64_t, level)
  FIELD(AmountsOf<DB_InventoryView>, clearReward)
  FIELD(std::vector<int>, enemyDatas)
  FIELD(NameOf<DB_StageDifficulty>, difficultyData)
  FIELD(std::vector<int>, waveEnemyCount)
  FIELD(std::string, combatEffectGroup)

  static void CheckRows(TableCheck& check) {
    CheckLevels(check);
    T::ForEachEntity([&](const T& row) {
      const std::string name = T::tableName + std::to_string(row.level());
      if (row.name() != name) check.Fault(row, "name", "is " + name + " at this level");
    });
  }
};
