#include "tables/gacha/DB_GachaTreasure.h"

#include <limits>

#include "tables/layer/Tables.h"

void DB_GachaTreasure::CheckRows(TableCheck& check) {
  int64_t total = 0;
  ForEachEntity([&](const DB_GachaTreasure& row) {
    if (row.randomGroup() != "1") check.Fault(row, "randomGroup", "only group 1 is ever drawn");
    if (row.weight() < 1) check.Fault(row, "weight", "can never be drawn");
    total += row.weight();
  });
  if (total > std::numeric_limits<int>::max())
    check.faults.push_back("GachaTreasure.csv: the weights add up to too much");
  // How much is left to draw is counted by all treasures.
  DB_Treasure::ForEachEntity([&](const DB_Treasure& treasure) {
    if (!FindEntity([&](const auto& row) { return row.resultKey() == treasure.name(); }))
      check.faults.push_back("GachaTreasure.csv: " + treasure.name() + " can never be drawn");
  });
}
