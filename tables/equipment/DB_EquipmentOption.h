#pragma once

#include "tables/layer/Table.h"

// From which level on an item's option slots are open: row EquipOptionLimit203 is grade 2, slot 3.
class DB_EquipmentOption : public Row<DB_EquipmentOption> {
  TABLE(EquipmentOption, 0x4d138a13f3675980, 0xaa01986610a39daf)
  FIELD(int, grade)
  // The slot, 1 to 4.
  FIELD(int, optionOpen)
  FIELD(int, level)

  static void CheckRows(TableCheck& check);
};
