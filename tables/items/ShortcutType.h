#pragma once

#include "engine/core/Enum.h"

// Where the game can lead the player.
ENUM(ShortcutType, None = 0, Field = 1, Info = 2, Weapon = 3, Armor = 4, Ring = 5, Necklace = 6,
     Gacha = 7, Skill = 8, Dungeon = 9, Colleague = 10, DailyQuest = 11, Research = 12,
     Treasure = 13, Tier = 14, Consumable = 15, SpiritStone = 16, Costume = 17, CostumeShop = 18,
     AdBuff = 19, RubyDungeon = 20, EquipmentDungeon = 21, ColleagueDungeon = 22, AfkReward = 23,
     Market = 24, FieldTraining = 25, WorldTree = 26, Farm1 = 27, Farm2 = 28, Farm3 = 29,
     Farm4 = 30, Farm5 = 31, Building = 32, Storage = 33, WorldBoss = 34, Shop = 35,
     InfinityDungeon = 36, TreasureDungeon = 37, Attendance = 38, AttendancePopup = 39,
     CharGrow = 40, FieldGrow = 41, FocusRubyShop = 42, FocusDailyShop = 43, FocusSpecialShop = 44,
     StageGate = 45, SurprisePackage = 46, SurprisePackageSingle = 47, MissionShop = 48, Rush = 49,
     StageRanking = 50, TownManage = 51, InventoryInfo = 52, End = 53)
