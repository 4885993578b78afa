#pragma once

#include "engine/core/Enum.h"

// How a stat's value is written.
ENUM(E_DisplayType, None = -1, Integer = 0, Float = 1, Percentage = 2, SecondFloat = 3,
     ThirdFloat = 4, IntegerPercentage = 5, SecondPercentage = 6, ThirdPercentage = 7,
     FourthPercentage = 8, FifthPercentage = 9, BigNumber = 10)
