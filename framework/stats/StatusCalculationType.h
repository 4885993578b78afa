#pragma once

#include "engine/core/Enum.h"

namespace Orvik {

// How a stat combines its default, its contributions and its timed buffs.
ENUM(StatusCalculationType, None = -1, adder = 0, subtractor = 1, multiplier = 2, divider = 3,
     set = 4, custom = 5, average = 6)

}  // namespace Orvik
