#pragma once

#include "engine/core/Enum.h"

// Places where a currency is earned, as its information lists them.
ENUM(InventoryShortcutType, None = 0, Stage = 1, Storage = 2, Afkbox = 3, InfinityDungeon = 4,
     WorldBoss = 5, RubyDungeon = 6, Dungeon = 7, StageGate = 8, TreasureDungeon = 9, Shop = 10,
     ColleagueDungeon = 11, VeldanMarket = 12, WorldTree = 13, End = 14)
