#include "town/TownBattle.h"

#include "engine/core/Log.h"

void TownBattle::StopBattle() { NotBuiltYet("TownBattle::StopBattle"); }
