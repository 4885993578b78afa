#include "tables/stages/DB_StageDifficulty.h"

#include "tables/layer/Tables.h"

void DB_StageDifficulty::CheckRows(TableCheck& check) {
  check.AboveZero({"baseHpNormal", "baseHpBoss"});
}
