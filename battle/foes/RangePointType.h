#pragma once

#include "engine/core/Enum.h"

// Whom a skill picks among those in its reach.
ENUM(RangePointType, Near = 0, Far = 1, Random = 2, All = 3)
