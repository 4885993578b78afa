#pragma once

#include "tables/layer/Table.h"

// Constants of the stages, the battle buffs, the slot machine and the reward for time away.
class DB_StageCommon : public Row<DB_StageCommon> {
  TABLE(StageCommon)
  FIELD(float, value)

  static void CheckRows(TableCheck& check);
};
