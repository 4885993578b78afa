#pragma once

#include "tables/dungeons/DungeonLevels.h"

// The cave of rubies.
class DB_DungeonRuby : public DungeonLevels<DB_DungeonRuby> {
  TABLE(DungeonRuby)
};
