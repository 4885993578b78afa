#pragma once

#include "tables/layer/Table.h"

// What a draw of treasures costs in treasure coins, and how many the buttons draw.
class DB_TreasureCommon : public Row<DB_TreasureCommon> {
  TABLE(TreasureCommon)
  FIELD(float, value)

  static void CheckRows(TableCheck& check);
};
