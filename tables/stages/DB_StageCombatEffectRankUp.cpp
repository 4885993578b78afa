#include "tables/stages/DB_StageCombatEffectRankUp.h"

#include "tables/layer/Tables.h"
#include "tables/stages/DB_StageCommon.h"

void DB_StageCombatEffectRankUp::CheckRows(TableCheck& check) {
  const auto top = DB_StageCommon::GetEntity("CombatEffectRankMax");
  for (int rank = 1; top && rank < static_cast<int>(top->value()); ++rank)
    if (!FindEntity([=](const auto& row) { return row.rank() == rank; }))
      check.faults.push_back("StageCombatEffectRankUp.csv: there is no row of rank " +
                             std::to_string(rank));
  ForEachEntity([&](const DB_StageCombatEffectRankUp& row) {
    const int64_t weights[] = {row.rankupWeight1(), row.rankupWeight2(), row.rankupWeight3()};
    if (*std::min_element(weights, weights + 3) < 0 || weights[0] + weights[1] + weights[2] <= 0)
      check.Fault(row, "rankupWeight1", "no rise can be drawn");
  });
}
