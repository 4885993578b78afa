/*
 * Checks that the rows of each group name the grades 1, 2 and so on, none beyond the last grade.
 */
#include "tables/equipment/DB_OptionRate.h"

#include <map>

#include "tables/common/DB_DataGradeInfo.h"

void DB_OptionRate::CheckRows(TableCheck& check) {
  check.Weights("randomGroup", "weight");
  std::map<std::string, int> counts;
  ForEachEntity([&](const DB_OptionRate& row) {
    // A new group counts from 0, so its first row is grade 1. Groups may alternate, as each has
    // its own count.
    const int grade = ++counts[row.randomGroup()];
    if (row.resultKey() != std::to_string(grade))
      check.Fault(row, "resultKey", "grade " + std::to_string(grade) + " should stand here");
    else if (grade > DB_DataGradeInfo::CountEntities())
      check.Fault(row, "resultKey", "there is no such grade");
  });
}
