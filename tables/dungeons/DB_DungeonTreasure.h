#pragma once

#include "tables/dungeons/DungeonLevels.h"

// The vault of treasures.
class DB_DungeonTreasure : public DungeonLevels<DB_DungeonTreasure> {
  TABLE(DungeonTreasure)
};
