#pragma once

#include "engine/core/Enum.h"

// What a foe is. Bosses and the world boss make their stage a boss stage; only Boss takes the
// difficulty's values for bosses.
ENUM(EnemyType, Normal = 0, Boss = 1, Tier = 2, Ruby = 3, Equipment = 4, Colleague = 5,
     SpiritStone = 6, WorldBoss = 7, InfiniteTower = 8, Treasure = 9, Event = 10, End = 11)
