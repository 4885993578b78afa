#pragma once

#include "tables/layer/Table.h"

// How far each kind of content goes at present.
class DB_DataLevelMax : public Row<DB_DataLevelMax> {
  TABLE(DataLevelMax, 0x4abdc18bde173871, 0x8760e51d3b6450b1)
  FIELD(int, value)

  static void CheckRows(TableCheck& check);
};
