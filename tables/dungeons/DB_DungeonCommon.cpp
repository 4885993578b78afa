#include "tables/dungeons/DB_DungeonCommon.h"

#include "tables/layer/Tables.h"

void DB_DungeonCommon::CheckRows(TableCheck& check) {
  check.AboveZero({"value"});
  const auto growth = GetEntity("worldBossHpMutiplier");
  if (growth && growth->value() != 2)
    check.Fault(*growth, "value", "the score adds up only when each bar is 2 times the last");
}
