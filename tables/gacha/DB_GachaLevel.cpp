/*
 * Checks that each gacha of DB_GachaData has a row for every level up to a top that all share.
 */
#include "tables/gacha/DB_GachaLevel.h"

#include "tables/gacha/DB_GachaData.h"
#include "tables/layer/Tables.h"

void DB_GachaLevel::CheckRows(TableCheck& check) {
  // The top comes from the last row, so the order of the rows matters.
  const int top = TopLevel();
  DB_GachaData::ForEachEntity([&](const DB_GachaData& gacha) {
    for (int level = 1; level <= top; ++level) {
      const std::string name = gacha.name() + std::to_string(level);
      check.Needs({name});
      if (const auto row = GetEntity(name); row && row->level() != level)
        check.Fault(*row, "level", "is not that of its name");
    }
  });
  ForEachEntity([&](const DB_GachaLevel& row) {
    if (row.level() > top) check.Fault(row, "level", "the last row has the highest level");
    // With a top of 10, level 9 must ask for more than 0 and level 10 for exactly 0.
    if (row.level() < top ? row.expRequired() <= 0 : row.expRequired() != 0)
      check.Fault(row, "expRequired", "is 0 at the highest level, and only there");
  });
}
