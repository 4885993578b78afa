#pragma once

#include "engine/core/Enum.h"

// The slots that hold one item each. A slot's value carries the flag of its kind.
ENUM(EquippedType, None = -1, Colleague = 7, ProfileIcon = 10, ProfileFrame = 11,
     Equipment_Flag = 32, Weapon = 33, Armor = 34, Ring = 35, Necklace = 36, CharacterCostume = 37,
     Skill_Flag = 96, Skill1 = 97, Skill2 = 98, Skill3 = 99, Skill4 = 100, Skill5 = 101,
     Skill6 = 102, SpiritStone_Flag = 160, SpiritStone1 = 161, SpiritStone2 = 162,
     SpiritStone3 = 163, SpiritStone4 = 164, SpiritStone5 = 165, SpiritStone6 = 166,
     Treasure_Flag = 256, Treasure1 = 257, Treasure2 = 258, Treasure3 = 259, Treasure4 = 260,
     Treasure5 = 261, Treasure6 = 262, End = 263)
