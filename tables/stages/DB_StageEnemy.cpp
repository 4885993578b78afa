#include "tables/stages/DB_StageEnemy.h"

#include "tables/layer/Tables.h"

void DB_StageEnemy::CheckRows(TableCheck& check) {
  // The world boss.
  check.Needs({"Enemy1018"});
  ForEachEntity([&](const DB_StageEnemy& row) {
    if (row.name() != "Enemy" + std::to_string(row.order()))
      check.Fault(row, "order", "its name would be Enemy" + std::to_string(row.order()));
    for (const char* field : {"attackSpeed", "hpMultiplier", "moveSpeed"})
      if (row.Get<float>(field) <= 0 && row.enemyType() != EnemyType::WorldBoss)
        check.Fault(row, field, "must be more than 0");
  });
}
