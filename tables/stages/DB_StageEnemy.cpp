#include "tables/stages/DB_StageEnemy.h"

#include "engine/content/DataAsset.h"
#include "tables/layer/Tables.h"

void DB_StageEnemy::CheckRows(TableCheck& check) {
  // The world boss.
  check.Needs({"Enemy1018"});
  check.AboveZero({"attackSpeed", "hpMultiplier", "moveSpeed"});
  ForEachEntity([&](const DB_StageEnemy& row) {
    if (!DataAsset::Exists(row.spineSO())) check.Fault(row, "spineSO", "nobody looks like that");
    if (row.name() != "Enemy" + std::to_string(row.order()))
      check.Fault(row, "order", "its name would be Enemy" + std::to_string(row.order()));
  });
}
