#pragma once

#include <cstdint>

#include "engine/system/OpenRecord.h"
#include "framework/saved/Saved.h"

// How the player has fared against the world boss in one week.
struct WorldBossInfo : OpenRecord {
  // Counted from the first there was.
  int64_t week = 0;
  // His place, as the service told it last; 0 while he has none.
  int ranking = 0;
  double damageScore = 0;    // the best
  int64_t lastPlayDate = 0;  // UTC ticks; 0 where he fought on another device alone
  SAVED(week, ranking, damageScore, lastPlayDate)
};
