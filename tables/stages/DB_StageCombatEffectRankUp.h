#pragma once

#include "tables/layer/Table.h"

// By how many ranks a buff of this rank rises when it is offered again.
class DB_StageCombatEffectRankUp : public Row<DB_StageCombatEffectRankUp> {
  TABLE(StageCombatEffectRankUp)
  FIELD(int, rank)
  FIELD(int64_t, rankupWeight1)
  FIELD(int64_t, rankupWeight2)
  FIELD(int64_t, rankupWeight3)

  static void CheckRows(TableCheck& check);
};
