#include "tables/growth/DB_ResearchCommon.h"

#include "tables/layer/Tables.h"

void DB_ResearchCommon::CheckRows(TableCheck& check) {
  ForEachEntity([&](const DB_ResearchCommon& row) {
    // Only whole numbers count.
    if (row.value() < 1) check.Fault(row, "value", "is at least 1");
  });
}
