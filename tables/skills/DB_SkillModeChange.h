#pragma once

#include "tables/layer/Table.h"

// How the hero moves and strikes as a beast; rows are named as their skills.
class DB_SkillModeChange : public Row<DB_SkillModeChange> {
  TABLE(SkillModeChange, 0x4b15aa2cc0b9bf39, 0xae3100dc1ea1f392)
  FIELD(float, moveSpeedMultiplier)
  FIELD(float, attackSpeedMultiplier)
  // Seconds.
  FIELD(float, duration)

  static void CheckRows(TableCheck& check);
};
