#pragma once

#include "tables/layer/Table.h"

class DB_StoreView;

// Goods of the store that a rush sells, so often in one run.
class DB_EventRushShop : public Row<DB_EventRushShop> {
  TABLE(EventRushShop)
  FIELD(std::string, eventGroup)
  FIELD(int, order)
  FIELD(NameOf<DB_StoreView>, package)
  FIELD(int, buyLimitCount)
};
