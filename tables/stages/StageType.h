/*
 * Numbers the kinds of stage from 0, with End one past the last.
 */
#pragma once

#include "engine/core/Enum.h"

ENUM(StageType, Normal = 0, Boss = 1, End = 2)
