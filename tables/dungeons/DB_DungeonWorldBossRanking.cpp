/*
 * Checks that the bands of places begin at 1 and follow each other without gap or overlap, in the
 * order of the rows.
 */
#include "tables/dungeons/DB_DungeonWorldBossRanking.h"

#include "tables/layer/Tables.h"

void DB_DungeonWorldBossRanking::CheckRows(TableCheck& check) {
  int expected = 1;
  ForEachEntity([&](const DB_DungeonWorldBossRanking& row) {
    if (row.minValue() != expected)
      check.Fault(row, "minValue", "place " + std::to_string(expected) + " comes next");
    if (row.maxValue() < row.minValue()) check.Fault(row, "maxValue", "is before minValue");
    // After a band from 4 to 10 the next one must begin at 11.
    expected = row.maxValue() + 1;
  });
}
