/*
 * Checks that an option is named by its group and stat, and that it has a value for every grade
 * that DB_OptionRate lists for its group.
 */
#include "tables/equipment/DB_Option.h"

#include "tables/equipment/DB_OptionRate.h"

void DB_Option::CheckRows(TableCheck& check) {
  check.Weights("randomGroup", "weight");
  ForEachEntity([&](const DB_Option& row) {
    if (row.name() != row.randomGroup() + row.resultKey())
      check.Fault(row, "name", "must be the group and the stat");
    const auto grades = DB_OptionRate::FindEntities(
        [&](const DB_OptionRate& rate) { return rate.randomGroup() == row.randomGroup(); });
    if (grades.empty()) check.Fault(row, "randomGroup", "OptionRate has no rows of this group");
    // Three rates in the group ask for at least three coefficients; more than that are accepted.
    if (row.coefficient().size() < grades.size())
      check.Fault(row, "coefficient", "every grade needs its value");
  });
}
