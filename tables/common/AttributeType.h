#pragma once

#include "engine/core/Enum.h"

// The elements and tags of attacks, enemies, stages, costumes and skills. Fire, water, wind and
// electric beat one another in turn; neutral beats nothing; the others are tags.
ENUM(AttributeType, None = 0, Summon = 1, Transition = 2, Fire = 3, Water = 4, Nature = 5, Wind = 6,
     Electric = 7, Neutral = 8, Ground = 9, Sky = 10, Underwater = 11, Herbivore = 12,
     Carnivore = 13, Plant = 14, Strong = 15, Wisdom = 16, Courage = 17, Friendly = 18,
     Fantasy = 19)
