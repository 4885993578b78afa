#include "tables/hero/DB_UserTier.h"

#include "tables/layer/Tables.h"

void DB_UserTier::CheckRows(TableCheck& check) {
  check.Needs({"Tier0"});
  check.Numbered("Tier", 0);
  ForEachEntity([&](const DB_UserTier& row) {
    if (row.name() != "Tier" + std::to_string(row.tier()))
      check.Fault(row, "tier", "is not the number in its name");
    if (row.reward().empty()) check.Fault(row, "reward", "every tier has its costume");
    if (row.statusValue().empty()) check.Fault(row, "statusValue", "every tier gives something");
  });
}
