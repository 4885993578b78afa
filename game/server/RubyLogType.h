#pragma once

#include "engine/core/Enum.h"

// Where rubies come from, and what they are spent on.
ENUM(RubyLogType, None = 0, MainQuest = 1, StageClear = 2, RubyDungeon = 3, InfiniteTower = 4,
     FieldShop = 6, DailyQuest = 7, GachaEquipment = 129, GachaAccessory = 130, GachaSkill = 131,
     GachaSpiritStone = 132, WorldTree = 133, ResearchTime = 134, ColleagueTechTreeReset = 135,
     StagePass = 136)
