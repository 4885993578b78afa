#pragma once

#include "tables/layer/Table.h"

class DB_InventoryCurrency;
class DB_InventoryView;

// What an event's shop sells.
class DB_EventMissionShopShop : public Row<DB_EventMissionShopShop> {
  TABLE(EventMissionShopShop)
  FIELD(int, order)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(AmountsOf<DB_InventoryCurrency>, cost)
  // In one run of the event.
  FIELD(int, limitCount)
  FIELD(std::string, eventGroup)
};
