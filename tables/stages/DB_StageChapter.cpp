#include "tables/stages/DB_StageChapter.h"

#include "tables/layer/Tables.h"

void DB_StageChapter::CheckRows(TableCheck& check) {
  check.Assets("mapBackground", "BackgroundSO");
  ForEachEntity([&](const DB_StageChapter& row) {
    if (row.order() != row.Position() + 1)
      check.Fault(row, "order", "chapter " + std::to_string(row.Position() + 1) + " stands here");
  });
}
