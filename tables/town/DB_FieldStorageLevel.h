#pragma once

#include "tables/items/DB_InventoryCurrency.h"
#include "tables/layer/CodedReaders.h"

// The levels of the town's store, StorageMaxLevel1 and so on: how many goods it holds, and what the
// next level costs.
class DB_FieldStorageLevel : public Row<DB_FieldStorageLevel> {
  TABLE(FieldStorageLevel)
  FIELD(int, level)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency1)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency2)
  FIELD(int64_t, levelupCost2)
  FIELD(int64_t, storageMax)
  CODED(Tandrel::BigNumber, levelupCost1)
  FIELD(std::string, levelupCost1Str)

  static void CheckRows(TableCheck& check);
};
