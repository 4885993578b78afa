#pragma once

#include "engine/core/Enum.h"

// What a step of the opening story is: a picture that moves, a line told, a line spoken.
ENUM(OpeningType, None = -1, Effect = 0, Text = 1, Dialog = 2, End = 3)
