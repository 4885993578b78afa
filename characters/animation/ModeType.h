#pragma once

#include "engine/core/Enum.h"

// Whose figure it is. Those of the hero have the bit McFlag.
ENUM(ModeType, NONE = 0, Enemy = 1, SpiritStone = 2, Summon = 3, Colleague = 4, McFlag = 32,
     Human = 33, Bear = 34, Wolf = 35, Minotauros = 36, BlackPanther = 37, Transparent = 38,
     Cat = 39, Kangaroo = 41, Fox = 50, KnightCat = 51)
