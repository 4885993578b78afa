#pragma once

#include "tables/gacha/GachaType.h"
#include "tables/layer/Table.h"

// The levels of each gacha, GachaEquipment1 and so on: every item drawn is one point of experience,
// and each level draws from a pool of its own. The last row's level is the top of them all.
class DB_GachaLevel : public Row<DB_GachaLevel> {
  TABLE(GachaLevel)
  FIELD(GachaType, type)
  FIELD(int64_t, level)
  // From this level to the next; 0 at the top.
  FIELD(int64_t, expRequired)

  static RowPtr<DB_GachaLevel> GetEntityByKeyKey(std::string_view name) { return GetEntity(name); }
  // Of all gachas: that of the last row.
  static int TopLevel() { return CountEntities() ? GetEntity(CountEntities() - 1)->level() : 0; }
  static void CheckRows(TableCheck& check);
};
