#pragma once

#include "tables/items/DB_InventoryCurrency.h"

// Buildings that bring in a currency by themselves, also while the player is away.
class DB_FieldFactory : public Row<DB_FieldFactory> {
  TABLE(FieldFactory)
  FIELD(std::string, buildingType)
  FIELD(int, outputPerSecond)
  FIELD(int, outputPerSecondPurchaseIncrease)
  FIELD(std::string, outputPerSecondPackage)
  FIELD(NameOf<DB_InventoryCurrency>, production)
};
