#pragma once

#include "tables/items/DB_InventoryCurrency.h"

// What the town's market may offer. Each day draws some of every group.
class DB_FieldMarket : public Row<DB_FieldMarket> {
  TABLE(FieldMarket)
  // FieldMarketGroup1 to 4.
  FIELD(std::string, itemGroup)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  // How likely it is among its group.
  FIELD(int, Rate)
  FIELD(AmountsOf<DB_InventoryCurrency>, Cost)

  static void CheckRows(TableCheck& check);
};
