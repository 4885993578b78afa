#pragma once

#include "engine/core/Enum.h"

// When a character's sound plays. Those with the bit Loop_Flag come again and again for as long as
// their action lasts.
ENUM(CharacterSoundType, None = -1, Active = 0, Inactive = 1, Enter = 2, Exit = 3, Attack = 4,
     Hit = 5, StartHit = 6, Skill = 7, Move = 8, Idle = 9, Dead = 10, Attack1 = 11, Attack2 = 12,
     Attack3 = 13, Damaged = 14, Transition = 15, Loop_Flag = 32, MoveLoop = 33, IdleLoop = 34,
     EnterLoop = 35, ExitLoop = 36, AttackLoop = 37)
