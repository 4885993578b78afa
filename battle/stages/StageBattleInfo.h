#pragma once

#include <cstdint>

#include "engine/core/OrderedMap.h"

// How far a battle has come.
class StageBattleInfo {
 public:
  StageBattleInfo(int64_t level, bool rewardNew) { SetNewLevel(level, rewardNew); }

  int64_t startStageLevel = 0;
  int64_t nowLevel = 0;
  // What it has earned so far, by item.
  OrderedMap<int64_t> rewards;
  int nowWave = 0;
  int nowSpawnedEnemyCount = 0;
  int nowKillEnemyCount = 0;

  // Begins with another level. What was earned before stays, unless the rewards begin anew too.
  void SetNewLevel(int64_t level, bool rewardNew) {
    startStageLevel = nowLevel = level;
    if (rewardNew) rewards.Clear();
    nowWave = nowSpawnedEnemyCount = nowKillEnemyCount = 0;
  }
};
