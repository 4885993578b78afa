#pragma once

#include "engine/core/Enum.h"

// What a unit, or one of its animations, is doing; MoveAttack has the bits of Move and of Attack.
ENUM(CharacterStateType, Idle = 0, Move = 1, Attack = 2, MoveAttack = 3, Skill = 4, Dead = 8,
     Enter = 16, Exit = 32)
