#pragma once

#include "engine/core/Enum.h"

// What the game counts of what the player does. Saved totals, quests and tables know each by its
// name, odd spellings included.
ENUM(E_Requirement, NONE, MonsterKillCount, StageClear, StageClearCount, StagePlayCount,
     GachaCountEquipment, GachaCountAccessory, GachaCountSkill, GachaCountSpiritStone,
     GachaCountTreasure, GachaCountAnyone, EquipmentEquipWeapon1, SkillEquipAnyone,
     SkillLevelAnyone, BuildingConstructionFarm1, BuildingConstructionFarm2,
     BuildingConstructionFarm3, BuildingConstructionFarm4, BuildingConstructionFarm5,
     BuildingConstructionCount, BuildingLevelFarm1, BuildingLevelFarm2, BuildingLevelFarm3,
     BuildingLevelFarm4, BuildingLevelFarm5, BuildingLevelWorldTree, BuildingLevelStorage,
     StorageProductionSellCount, StorageProductionGetGold, StoargeProductionSellGold,
     DungeonClearCountAnyone, DungeonRubyClearCount, DungeonEquipmentClearCount,
     DungeonColleagueClearCount, DungeonSpiritStoneClearCount, DungeonInfiniteTowerClearCount,
     DungeonTreasureClearCount, DungeonRubyClear, DungeonEquipmentClear, DungeonColleagueClear,
     DungeonSpiritStoneClear, DungeonInfiniteTowerClear, DungeonTreasureClear, DungeonTierClear,
     DungeonPlayCountAnyone, DungeonRubyPlayCount, DungeonEquipmentPlayCount,
     DungeonColleaguePlayCount, DungeonSpiritStonePlayCount, DungeonWorldBossPlayCount,
     DungeonInfiniteTowerPlayCount, DungeonTreasurePlayCount, DungeonTier1PlayCount,
     UseComsumableCountAnyone, CharacteristicLevelAttackDamage, CharacteristicLevelHealthPower,
     CharacteristicLevelDefence, CharacteristicLevelupCountAnyone, CollagueEquip,
     CollagueLevelColleague1, CollagueLevelupColleague1TechTree1_1, CollagueLevelupCountAnyone,
     CollagueTechTreeLevelupCountAnyone, AdBuffActiveAnyone, EquipmentLevelupCountWeaponAnyone,
     AfkRewardGet, EquipmentEquipAnyone, GachaEquipmentCount, GachaAccessoryCount, GachaSkillCount,
     GachaSpiritStoneCount, CollagueLevel, WatchingADCount, DailyQuestClearCount,
     MainQuestClearCount, DailyConnect, WorldBossDamage, EquipmentGachaLevel, AccessoryGachaLevel,
     SkillGachaLevel, SpiritStoneGachaLevel, SkillEquipSkill1, TrainingAttackDamage, TrainingHealth,
     TrainingHeal, TrainingDefence, RingEquipAnyone, ArmorLevelupAnyone, NecklaceLevelupAnyone,
     CheckMailBox, MonsterKill, FieldTrainningFlowerSellPriceUp, FieldTrainningTreeSellPriceUp,
     FieldTrainningFlowerProductSpeedUp, CharacterGrowthTier, CharacterGrowthAtkLevelupCount,
     CharacterGrowthHpLevelupCount, CharacterGrowthDefLevelupCount, SpiritStoneEquipAnyone,
     SpiritStoneLevelupAnyone, ReserchAtkLevelupCount, TreasureBox1Open, TreasureBox2Open,
     TreasureBox3Open, TreasureBox4Open, TreasureBox5Open, TreasureEquipAnyone,
     TreasureLevelupAnyone, AnyCharacterStatusLevelup, SkillEquipSkill5)
