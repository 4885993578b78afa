#pragma once

#include "tables/items/DB_InventoryCurrency.h"

// What an ally's next level costs: row ColleagueLevel1 is the step from 1 to 2.
class DB_ColleagueLevel : public Row<DB_ColleagueLevel> {
  TABLE(ColleagueLevel, 0x4b242e1fcdde783d, 0xeb18284b3bf3dfbc)
  FIELD(int, level)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency)
  FIELD(int64_t, levelupCost)

  static void CheckRows(TableCheck& check);
};
