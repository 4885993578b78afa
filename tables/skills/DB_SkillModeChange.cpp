#include "tables/skills/DB_SkillModeChange.h"

#include "tables/layer/Tables.h"

void DB_SkillModeChange::CheckRows(TableCheck& check) {
  check.AboveZero({"moveSpeedMultiplier", "attackSpeedMultiplier"});
  ForEachEntity([&](const DB_SkillModeChange& row) {
    if (row.duration() < 0.1f) check.Fault(row, "duration", "no form is that short");
  });
}
