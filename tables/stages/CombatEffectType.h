#pragma once

#include "engine/core/Enum.h"

// What a battle buff gives: a currency at the end, or a stat while it is held.
ENUM(CombatEffectType, None = 0, Currency = 1, Buff = 2)
