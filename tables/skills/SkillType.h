#pragma once

#include "engine/core/Enum.h"

// What a skill does: a summoned beast strikes, a beast fights in the hero's place, or the hero
// turns into one himself. The latter two form one chain of ranks.
ENUM(SkillType, NONE = 0, Summon = 1, Transition = 2, TransitionModeChange = 3)
