#pragma once

#include "tables/dungeons/DungeonLevels.h"

// The old armoury.
class DB_DungeonEquipment : public DungeonLevels<DB_DungeonEquipment> {
  TABLE(DungeonEquipment)
};
