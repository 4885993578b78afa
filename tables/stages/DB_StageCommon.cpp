#include "tables/stages/DB_StageCommon.h"

#include "tables/layer/Tables.h"

// Ranks that the screens have pictures for.
constexpr int buffRanks = 7;

void DB_StageCommon::CheckRows(TableCheck& check) {
  const auto start = GetEntity("CombatEffectCostStart");
  const auto need = GetEntity("CombatEffectCostNeed");
  if (start && need && start->value() >= need->value())
    check.Fault(*start, "value", "a battle would begin with a full gauge");
  const auto ranks = GetEntity("CombatEffectRankMax");
  if (ranks && (ranks->value() < 1 || ranks->value() > buffRanks))
    check.Fault(*ranks, "value", "buffs have 1 to " + std::to_string(buffRanks) + " ranks");
  const auto interval = GetEntity("AfkDropInterval");
  if (interval && interval->value() != 60)
    check.Fault(*interval, "value", "screens call what falls in it \"per minute\": it is 60");
}
