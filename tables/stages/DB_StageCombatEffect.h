#pragma once

#include "tables/layer/Table.h"
#include "tables/stages/CombatEffectType.h"

// The buffs of a battle: one row for each rank of each. The name is the origin under which a buff's
// value stands in its stat.
class DB_StageCombatEffect : public Row<DB_StageCombatEffect> {
  TABLE(StageCombatEffect, 0x436a0ae41a69bc9a, 0xdd1b14d88785e784)
  FIELD(std::string, combatEffectGroup)
  FIELD(CombatEffectType, type)
  // The stat or the currency that it raises.
  FIELD(std::string, effectTarget)
  FIELD(int, rank)
  FIELD(float, value)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(TextKey, explainLocalizationKey)
  // For the slot machine; offers are drawn by DB_StageCombatEffectTarget.
  FIELD(int64_t, weight)
  FIELD(SpriteName, spriteIcon)

  static void CheckRows(TableCheck& check);
};
