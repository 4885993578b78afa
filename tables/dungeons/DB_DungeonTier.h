#pragma once

#include "tables/dungeons/DungeonLevels.h"

// The trials; whoever wins one rises to the tier of its level.
class DB_DungeonTier : public DungeonLevels<DB_DungeonTier> {
  TABLE(DungeonTier)

  static void CheckRows(TableCheck& check);
};
