#pragma once

#include "tables/layer/Table.h"

class DB_InventoryView;

// What the first purchase brings on each day that follows.
class DB_StoreFirstPurchase : public Row<DB_StoreFirstPurchase> {
  TABLE(StoreFirstPurchase)
  FIELD(int, day)  // from 1
  FIELD(AmountsOf<DB_InventoryView>, reward)
};
