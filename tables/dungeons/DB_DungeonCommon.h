#pragma once

#include "tables/layer/Table.h"

// Constants of the world boss.
class DB_DungeonCommon : public Row<DB_DungeonCommon> {
  TABLE(DungeonCommon)
  FIELD(float, value)

  static void CheckRows(TableCheck& check);
};
