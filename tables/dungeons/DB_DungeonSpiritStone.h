#pragma once

#include "tables/dungeons/DungeonLevels.h"

// The shrine of spirit stones.
class DB_DungeonSpiritStone : public DungeonLevels<DB_DungeonSpiritStone> {
  TABLE(DungeonSpiritStone)
};
