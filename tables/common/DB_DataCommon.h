#pragma once

#include "tables/layer/Table.h"

// Constants of the whole game.
class DB_DataCommon : public Row<DB_DataCommon> {
  TABLE(DataCommon)
  FIELD(float, value)
};
