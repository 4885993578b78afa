#pragma once

#include "tables/items/DB_InventoryCurrency.h"
#include "tables/items/ProduceType.h"
#include "tables/layer/CodedReaders.h"

// The farms: each grows something to sell or raises a stat.
class DB_FieldFarm : public Row<DB_FieldFarm> {
  TABLE(FieldFarm)
  FIELD(std::string, buildingType)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency1)
  // Of level 1; each costs levelupCost1Multiplier times the one before.
  CODED(Tandrel::BigNumber, levelupCost1Base)
  FIELD(std::string, levelupCost1BaseStr)
  FIELD(float, levelupCost1Multiplier)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency2)
  FIELD(int, levelupCost2Base)
  FIELD(float, levelupCost2CalculateValue)
  // In spite of its name, how many seconds one takes.
  FIELD(float, outputPerSecond)
  FIELD(float, outputPerSecondLevelupIncrease)
  FIELD(ProduceType, production)
  // Each level makes what it grows worth so much more.
  FIELD(float, productionPriceMultiplier)
  FIELD(int, levelReference)
  // "None" for one that grows something.
  FIELD(std::string, status)
  FIELD(float, statusValue)
  FIELD(float, statusIncrease)
  FIELD(float, statusValueMax)
  FIELD(int, statusLevelMax)
  FIELD(TextKey, buildingRoleString)

  static void CheckRows(TableCheck& check);
};
