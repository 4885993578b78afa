#pragma once

#include "tables/layer/Table.h"

// MergeCount: copies of an item that make one of the next rank, skills and spirit stones included.
// OptionRerollCost0 to 3: dice for new options while so many are locked.
class DB_EquipmentCommon : public Row<DB_EquipmentCommon> {
  TABLE(EquipmentCommon, 0x42e62a899d2349fb, 0x7e9394afc98601bc)
  FIELD(float, value)

  static void CheckRows(TableCheck& check);
};
