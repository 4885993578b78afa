#pragma once

#include "engine/core/Enum.h"

// The kinds of battle; Normal is the road of stages.
ENUM(DungeonType, None = -1, Normal = 0, Tier = 2, Ruby = 3, Equipment = 4, Colleague = 5,
     SpiritStone = 6, WorldBoss = 7, InfiniteTower = 8, Treasure = 9, Event = 10, End)
