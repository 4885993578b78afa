#include "tables/allies/DB_ColleagueLevel.h"

#include "tables/allies/DB_ColleagueUpgrade.h"

void DB_ColleagueLevel::CheckRows(TableCheck& check) {
  check.Numbered("ColleagueLevel");
  check.AboveZero({"levelupCost"});
  int64_t last = 1;
  DB_ColleagueUpgrade::ForEachEntity(
      [&](const auto& upgrade) { last = std::max(last, upgrade.levelMax()); });
  // At the last level there is nothing left to pay for.
  if (last > 1) check.Needs({"ColleagueLevel" + std::to_string(last - 1)});
}
