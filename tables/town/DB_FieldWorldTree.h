#pragma once

#include "tables/items/DB_InventoryCurrency.h"
#include "tables/items/ProduceType.h"
#include "tables/layer/CodedReaders.h"

// The levels of the world tree, WorldTreeLevel1 and so on: what the next one costs, and what the
// town may have by then.
class DB_FieldWorldTree : public Row<DB_FieldWorldTree> {
  TABLE(FieldWorldTree)
  FIELD(int, level)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency1)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency2)
  FIELD(int64_t, levelupCost2)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency3)
  FIELD(int64_t, levelupCost3)
  FIELD(int, levelupTime)
  FIELD(ProduceType, productionCurrency)
  // Seeds a second, and up to how many it keeps.
  FIELD(float, productionValue)
  FIELD(int64_t, storageMax)
  FIELD(int, goldFarmLevelMax)
  FIELD(int, storageLevelMax)
  FIELD(int, fieldExpand)
  FIELD(AmountsOf<DB_InventoryView>, worldTreeReward)
  FIELD(int64_t, seedFarmLevelMax)
  CODED(Tandrel::BigNumber, levelupCost1)
  FIELD(std::string, levelupCost1Str)
  // Gold of one gold package.
  FIELD(int64_t, goldPackageMultiplier)
  // Which tree stands there, from 0.
  FIELD(int, worldTreeUpgrade)

  static void CheckRows(TableCheck& check);
};
