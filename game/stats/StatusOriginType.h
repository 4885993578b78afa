#pragma once

#include "engine/core/Enum.h"

// Where stats come from. The order in which the sources are asked stands in
// startup/StatusSources.cpp.
ENUM(StatusOriginType, NONE = 0, advertisement = 1, characteristic = 2, research = 3, colleague = 4,
     equipment = 5, spiritStone = 6, skill = 7, treasure = 8, townBuilding = 9, tier = 10,
     training = 11, Growth = 12, etc = 13)
