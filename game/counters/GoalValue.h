#pragma once

#include <cstdint>

#include "game/counters/E_Requirement.h"

// How far the player has come by now, for counters that follow a goal; 0 for all others.
int64_t GoalValue(E_Requirement requirement);
