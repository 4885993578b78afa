#include "ui/framework/hud/BattlePower.h"

#include "engine/core/Log.h"

void BattlePower::Show() { NotBuiltYet("BattlePower::Show"); }
