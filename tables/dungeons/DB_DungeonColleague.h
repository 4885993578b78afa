#pragma once

#include "tables/dungeons/DungeonLevels.h"

// Where allies are trained.
class DB_DungeonColleague : public DungeonLevels<DB_DungeonColleague> {
  TABLE(DungeonColleague)
};
