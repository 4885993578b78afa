#include "battle/buffs/BattleBuffBehaviour.h"

#include "engine/core/Log.h"

using Buffs = BattleBuffBehaviour;

Buffs& Buffs::Set() { return NotBuiltYet("battle buffs"), *this; }
Buffs& Buffs::Show() { return Set(); }
Buffs& Buffs::Refresh() { return Set(); }
Buffs& Buffs::End() { return Set(); }
Buffs& Buffs::AddGauge(int) { return Set(); }
Buffs& Buffs::SetGauge(int) { return Set(); }
Buffs& Buffs::Auto() { return Set(); }
