#include "tables/growth/DB_Research.h"

#include "tables/layer/Tables.h"

void DB_Research::CheckRows(TableCheck& check) {
  // Arrows point at these: attack, health and defence.
  check.Needs({"Research1", "Research2", "Research3"});
  ForEachEntity([&](const DB_Research& row) {
    if (row.levelupStatus().empty()) check.Fault(row, "levelupStatus", "it raises nothing");
    if (row.levelupCurrency() != "Flask")
      check.Fault(row, "levelupCurrency", "is Flask: nothing else is ever paid");
    if (row.levelMax() < 1) check.Fault(row, "levelMax", "is at least 1");
    if (row.levelupBasicCost() < 1) check.Fault(row, "levelupBasicCost", "is at least 1");
    if (row.levelupCostIncrease() < 0) check.Fault(row, "levelupCostIncrease", "is less than 0");
    if (row.basicTime() < 1) check.Fault(row, "basicTime", "is at least a second");
    if (row.leveluptimeIncrease() < 0) check.Fault(row, "leveluptimeIncrease", "is less than 0");
  });
}
