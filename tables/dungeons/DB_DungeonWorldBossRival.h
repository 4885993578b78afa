#pragma once

#include "tables/layer/Table.h"

class DB_Colleague;

// The allies who fight the world boss as well, for players whom nobody else competes with.
class DB_DungeonWorldBossRival : public Row<DB_DungeonWorldBossRival> {
  TABLE(DungeonWorldBossRival)
  FIELD(NameOf<DB_Colleague>, ally)
  FIELD(double, damage)
};
