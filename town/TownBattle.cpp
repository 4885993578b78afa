#include "town/TownBattle.h"

#include "engine/core/Log.h"

void TownBattle::InitPosition() { NotBuiltYet("TownBattle::InitPosition"); }
void TownBattle::Set() { NotBuiltYet("TownBattle::Set"); }
void TownBattle::StopBattle() { NotBuiltYet("TownBattle::StopBattle"); }
