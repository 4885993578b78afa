#pragma once

#include "engine/core/Enum.h"

// What a treasure does while it is equipped.
ENUM(FunctionType, Status = 0, Nature = 1, Water = 2, Fire = 3, Electric = 4,
     SkillCoefficientMultiplier = 5, SkillEquipStatus = 6, Berserker = 7, TransitionEquip = 8,
     SummonEquip = 9, TransitionDamageReduce = 10, InstantHeal = 11, SummonCooltimeDecrease = 12)
