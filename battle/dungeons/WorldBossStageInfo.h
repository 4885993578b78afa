#pragma once

#include "battle/stages/StageBaseInfo.h"

// The world boss's one level: no waves, only time.
class WorldBossStageInfo : public StageBaseInfo {
 public:
  WorldBossStageInfo();

  int64_t Level() const override { return 1; }
};
