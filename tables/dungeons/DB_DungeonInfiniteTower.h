#pragma once

#include "tables/dungeons/DungeonLevels.h"

// The tower; its levels are floors.
class DB_DungeonInfiniteTower : public DungeonLevels<DB_DungeonInfiniteTower> {
  TABLE(DungeonInfiniteTower)
};
