#pragma once

#include "engine/core/Enum.h"

// How a progress counter is compared with what is asked for.
ENUM(RequirementType, Count = 0, Goal = 1, Accumulate = 16)
