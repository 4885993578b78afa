#pragma once

#include "tables/layer/Table.h"

// Which buffs a stage's group offers, and how often.
class DB_StageCombatEffectTarget : public Row<DB_StageCombatEffectTarget> {
  TABLE(StageCombatEffectTarget)
  FIELD(std::string, effectTarget)
  FIELD(int64_t, weight)
  FIELD(std::string, combatEffectGroup)

  static void CheckRows(TableCheck& check);
};
