/*
 * Numbers the kinds of town buildings, with NONE as 0.
 */
#pragma once

#include "engine/core/Enum.h"

ENUM(TownBuildingType, NONE = 0, Storage = 1, Farm = 2, WorldTree = 3, Gate = 4, Market = 5,
     MiniGame = 6, Factory = 7)
