#pragma once

#include "engine/core/Enum.h"

// What the town brings forth. A value's flag tells flowers, trees and vegetables apart.
ENUM(ProduceType, NONE = 0, Seed = 10, Branch = 11, Flower_Flag = 128, Flower1 = 129, Flower2 = 130,
     Flower3 = 131, Flower4 = 132, Flower5 = 133, Flower6 = 134, Flower7 = 135, Flower8 = 136,
     Flower9 = 137, Flower10 = 138, Flower11 = 139, Flower12 = 140, Flower13 = 141, Flower14 = 142,
     Flower15 = 143, Flower16 = 144, Flower17 = 145, Flower18 = 146, Flower19 = 147, Flower20 = 148,
     Flower21 = 149, Flower22 = 150, Flower23 = 151, Flower24 = 152, Flower25 = 153,
     Tree_Flag = 256, Tree1 = 257, Tree2 = 258, Tree3 = 259, Tree4 = 260, Tree5 = 261, Tree6 = 262,
     Tree7 = 263, Tree8 = 264, Tree9 = 265, Tree10 = 266, Tree11 = 267, Tree12 = 268, Tree13 = 269,
     Tree14 = 270, Vegetable_Flag = 512, Vegetable1 = 513, Vegetable2 = 514, Vegetable3 = 515,
     Vegetable4 = 516, Vegetable5 = 517, Vegetable6 = 518, Vegetable7 = 519, Vegetable8 = 520,
     Vegetable9 = 521, Vegetable10 = 522)
