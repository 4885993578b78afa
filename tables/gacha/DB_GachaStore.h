#pragma once

#include "tables/items/DB_InventoryCurrency.h"

// What draws of ten and of thirty-five cost: GachaSkill35 is the price of 35 skills.
class DB_GachaStore : public Row<DB_GachaStore> {
  TABLE(GachaStore)
  FIELD(std::string, gachaKey)
  FIELD(int, count)
  // Paid when the tickets do not cover the draw: always rubies.
  FIELD(NameOf<DB_InventoryCurrency>, gachaCurrency1)
  FIELD(int, gachaCost1)
  // The tickets of that gacha, and how many.
  FIELD(NameOf<DB_InventoryCurrency>, gachaCurrency2)
  FIELD(int, gachaCost2)

  static void CheckRows(TableCheck& check);
};
