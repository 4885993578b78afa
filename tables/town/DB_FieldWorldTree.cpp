/*
 * Checks the world tree's levels: their names and order, what they cost, and that production,
 * storage and gold packages are of some use.
 */
#include "tables/town/DB_FieldWorldTree.h"

#include "tables/layer/Tables.h"

void DB_FieldWorldTree::CheckRows(TableCheck& check) {
  check.Needs({"WorldTreeLevel1"});
  check.Numbered("WorldTreeLevel");
  ForEachEntity([&](const DB_FieldWorldTree& row) {
    // Positions count from 0 and levels from 1, so the third row, at position 2, has to be level
    // 3.
    if (row.level() != row.Position() + 1)
      check.Fault(row, "level",
                  "rows are in order, and this is number " + std::to_string(row.Position() + 1));
    if (row.levelupCost1Str().empty()) check.Fault(row, "levelupCost1Str", "has no price");
    // The three fields follow the same rule, so they are read by name, which also names the field
    // in the fault.
    for (const char* field : {"levelupCurrency1", "levelupCurrency2", "levelupCurrency3"}) {
      const auto& currency = row.Get<std::string>(field);
      if (currency != "Gold" && currency != "Seed" && currency != "Branch")
        check.Fault(row, field, "is Gold, Seed or Branch: nothing else is ever paid");
    }
    if (row.productionValue() < 1) check.Fault(row, "productionValue", "is at least 1 seed");
    if (row.storageMax() < 1) check.Fault(row, "storageMax", "it would always be full");
    if (row.goldPackageMultiplier() < 1)
      check.Fault(row, "goldPackageMultiplier", "a package would be empty");
  });
}
