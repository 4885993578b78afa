/*
 * Checks that each farm is also a building of the same name, and that it either grows something or
 * raises a known stat.
 */
#include "tables/town/DB_FieldFarm.h"

#include "tables/common/DB_DataStatus.h"
#include "tables/layer/Tables.h"
#include "tables/town/DB_FieldBuilding.h"

void DB_FieldFarm::CheckRows(TableCheck& check) {
  ForEachEntity([&](const DB_FieldFarm& row) {
    if (!DB_FieldBuilding::GetEntity(row.name())) check.Fault(row, "name", "is no building");
    const bool grows = row.production() != ProduceType::NONE;
    if (grows && row.outputPerSecond() <= 0)
      check.Fault(row, "outputPerSecond", "takes some time to grow");
    // Both sides being unequal means a farm that grows something and also has a stat, or one that
    // does neither.
    if (grows != (row.status() == "None"))
      check.Fault(row, "status", "a farm grows something or raises a stat");
    if (!grows && !DB_DataStatus::GetEntity(row.status())) check.Fault(row, "status", "is no stat");
  });
}
