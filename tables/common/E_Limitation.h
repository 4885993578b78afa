#pragma once

#include "engine/core/Enum.h"

// The content that opens in the course of the game and that rules ask for. What only screens lock
// needs no member: see GateName.
ENUM(E_Limitation, NONE, Training, Research, Tier, Costume, Equipment, Weapon, Armor, Ring,
     Necklace, Treasure, Consumable, Skill, Colleague, ColleagueTechTree, SpiritStone, Dungeon,
     DungeonTier, DungeonRuby, DungeonEquipment, DungeonColleague, DungeonSpiritStone,
     DungeonTreasure, DungeonWorldBoss, DungeonInfiniteTower, Gacha, GachaEquipment, GachaAccessory,
     GachaSkill, GachaSpiritStone, SkillSlot3, SkillSlot4, SkillSlot5, SkillSlot6, Stage)
