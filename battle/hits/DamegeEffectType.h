#pragma once

#include "engine/core/Enum.h"

// How a hit turned out, and so how its number looks.
ENUM(DamegeEffectType, None = -1, Normal = 0, Critical = 1, Miss = 2, Heal = 32)
