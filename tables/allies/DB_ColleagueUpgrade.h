#pragma once

#include "tables/items/DB_InventoryCurrency.h"

// An ally after so many upgrades, from ColleagueUpgrade0 on.
class DB_ColleagueUpgrade : public Row<DB_ColleagueUpgrade> {
  TABLE(ColleagueUpgrade, 0x49ada25829532403, 0xa6ec064c81f475be)
  FIELD(float, rank)
  // Of the next one; it takes all of it. Nothing: there is none.
  FIELD(AmountsOf<DB_InventoryCurrency>, cost)
  FIELD(int64_t, levelMax)
  // What the upgrade adds to what owning the ally brings.
  FIELD(StatName, statusOwn)
  FIELD(float, statusIncrease)

  static void CheckRows(TableCheck& check);
};
