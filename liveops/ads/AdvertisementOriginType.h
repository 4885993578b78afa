#pragma once

#include "engine/core/Enum.h"

// Where the player asked for an ad.
ENUM(AdvertisementOriginType, None = -1, Afk = 0, SummonEquipments = 1, SummonAccessories = 2,
     SummonSkills = 3, SummonSpiritStones = 4, BuffAttackPower = 5, BuffHealth = 6,
     BuffCoolTime = 7, DungeonListRuby = 8, DungeonListEquipment = 9, DungeonListColleague = 10,
     DungeonListSpiritStone = 11, DungeonListTreasure = 12, DungeonPopupRuby = 13,
     DungeonPopupEquipment = 14, DungeonPopupColleague = 15, DungeonPopupSpiritStone = 16,
     DungeonPopupTreasure = 17, DailyQuest = 18, Store = 19, WorldTree = 20)
