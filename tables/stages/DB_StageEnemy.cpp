#include "tables/stages/DB_StageEnemy.h"

#include "tables/layer/Tables.h"

void DB_StageEnemy::CheckRows(TableCheck& check) {
  // The world boss.
  check.Needs({"Enemy1018"});
  check.AboveZero({"attackSpeed", "hpMultiplier", "moveSpeed"});
  check.Assets("spineSO", "CharacterSpineSO");
  ForEachEntity([&](const DB_StageEnemy& row) {
    if (row.name() != "Enemy" + std::to_string(row.order()))
      check.Fault(row, "order", "its name would be Enemy" + std::to_string(row.order()));
  });
}
