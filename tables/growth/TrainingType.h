#pragma once

#include "engine/core/Enum.h"

// Where a training is offered.
ENUM(TrainingType, NONE = 0, Training = 1, Characteristic = 2, Skill = 3, Field = 4, Growth = 5)
