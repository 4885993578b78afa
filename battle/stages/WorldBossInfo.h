#pragma once

#include "framework/time/Date.h"

// How the player has fared against the world boss this week. Not saved.
struct WorldBossInfo {
  int ranking = 0;
  double damageScore = 0;  // the best
  Date lastPlayDate;
};
