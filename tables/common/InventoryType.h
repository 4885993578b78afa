#pragma once

#include "engine/core/Enum.h"

// The kinds of things that players own; equipment carries the flag.
ENUM(InventoryType, NONE = 0, Currency = 1, Produce = 2, SpiritStone = 3, Skill = 4, Treasure = 5,
     RandomBox = 6, Colleague = 7, Consumable = 8, MinuteItem = 9, ProfileIcon = 10,
     ProfileFrame = 11, MissionShopCoin = 12, Equipment_Flag = 16, Weapon = 17, Armor = 18,
     Ring = 19, Necklace = 20, CharacterCostume = 21, End = 22)
