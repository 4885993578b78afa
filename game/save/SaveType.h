#pragma once

#include "server/SaveType.h"

// How soon a change has to be safe: within 999, 180, 20, 5 or 1 seconds.
enum class SavePriority { NONE = 0, Low = 1, Middle = 2, High = 3, Now = 4 };
