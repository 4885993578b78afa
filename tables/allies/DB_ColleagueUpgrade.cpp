#include "tables/allies/DB_ColleagueUpgrade.h"

#include "tables/common/DB_DataLevelMax.h"

void DB_ColleagueUpgrade::CheckRows(TableCheck& check) {
  check.Numbered("ColleagueUpgrade", 0);
  check.AboveZero({"levelMax"});
  const auto cap = DB_DataLevelMax::GetEntity("ColleagueUpgrade");
  const int last = cap ? cap->value() : 0;
  check.Needs({"ColleagueUpgrade0", "ColleagueUpgrade" + std::to_string(last)});
  ForEachEntity([&](const DB_ColleagueUpgrade& row) {
    if (row.Position() < last && row.cost().empty())
      check.Fault(row, "cost", "without a price the next upgrade can't be had");
  });
}
