#pragma once

#include "engine/core/Enum.h"

// Which foes are struck when there are more than a hit can take.
ENUM(RangePointType, Near = 0, Far = 1, Random = 2, All = 3)
