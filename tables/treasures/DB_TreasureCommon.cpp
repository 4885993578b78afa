/*
 * Checks that each number for drawing treasures is at least 1, and that the second button's least
 * count is not above its full one.
 */
#include "tables/treasures/DB_TreasureCommon.h"

#include "tables/layer/Tables.h"

void DB_TreasureCommon::CheckRows(TableCheck& check) {
  ForEachEntity([&](const DB_TreasureCommon& row) {
    if (row.value() < 1) check.Fault(row, "value", "is at least 1");
  });
  const auto least = GetEntity("gachaCountBtn2Min");
  const auto most = GetEntity("gachaCountBtn2");
  // Equal counts are fine, and without either row there is nothing to compare.
  if (least && most && least->value() > most->value())
    check.Fault(*least, "value", "the button could never draw so many");
}
