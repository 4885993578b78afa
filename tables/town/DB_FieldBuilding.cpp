/*
 * Checks that the buildings known by name are there and that each first cost, which is kept as
 * text, can be read as a big number.
 */
#include "tables/town/DB_FieldBuilding.h"

#include "engine/system/BigInteger.h"
#include "tables/layer/Tables.h"

void DB_FieldBuilding::CheckRows(TableCheck& check) {
  check.Needs({"WorldTree", "Storage", "Market", "Farm1", "Farm2", "Farm3", "Farm4", "Farm5"});
  ForEachEntity([&](const DB_FieldBuilding& row) {
    if (!BigInteger::Parse(row.buildCost1())) check.Fault(row, "buildCost1", "is a number");
  });
}
