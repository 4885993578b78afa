#pragma once

#include "engine/core/Enum.h"

// What is drawn from. The first four are sold and have levels; the last four are draws of one kind
// of item from the equipment and accessory pools, which reward boxes give.
ENUM(GachaType, None = -1, GachaEquipment = 0, GachaAccessory = 1, GachaSpiritStone = 2,
     GachaSkill = 3, GachaTreasure = 4, GachaWeapon = 6, GachaArmor = 7, GachaRing = 8,
     GachaNecklace = 9, End = 10)
