#include "tables/stages/DB_StageDifficulty.h"

#include "tables/layer/Tables.h"

void DB_StageDifficulty::CheckRows(TableCheck& check) {
  ForEachEntity([&](const DB_StageDifficulty& row) {
    for (const char* field : {"baseHpNormal", "baseHpBoss"})
      if (row.Get<double>(field) <= 0) check.Fault(row, field, "foes would be dead from the start");
  });
}
