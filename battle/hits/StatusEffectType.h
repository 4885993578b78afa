#pragma once

#include "engine/core/Enum.h"

// What a hit can leave behind on the one it strikes.
ENUM(StatusEffectType, None = 0, Stun = 1, Freeze = 2, KnockBack = 3, Gravity = 4, Poison = 5,
     Burn = 6, Bleed = 7, Slow = 8)
