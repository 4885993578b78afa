#pragma once

#include "engine/core/Enum.h"

// What kind of fighter a unit is.
ENUM(CharacterType, Mc = 0, SpiritStone = 1, Enemy = 2, Summon = 3, Colleague = 4, Transition = 5)
