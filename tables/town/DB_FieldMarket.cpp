/*
 * Checks that each offer of the market gives one thing, is paid in one currency and has a chance
 * of being drawn.
 */
#include "tables/town/DB_FieldMarket.h"

#include "tables/layer/Tables.h"

void DB_FieldMarket::CheckRows(TableCheck& check) {
  ForEachEntity([&](const DB_FieldMarket& row) {
    if (row.Cost().size() != 1) check.Fault(row, "Cost", "is in one currency");
    if (row.reward().size() != 1) check.Fault(row, "reward", "is one thing");
    if (row.Rate() < 1) check.Fault(row, "Rate", "it would never be drawn");
  });
}
