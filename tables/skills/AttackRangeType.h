#pragma once

#include "engine/core/Enum.h"

// SmallRange strikes the main target and what stands around it, everything else all within reach.
ENUM(AttackRangeType, NONE = 0, One = 1, Multiple = 2, RangeFlag = 8, SmallRange = 9, InRange = 10,
     LocationRange = 11)
