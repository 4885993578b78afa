#include "tables/quests/QuestCounters.h"

#include <algorithm>

#include "tables/layer/Tables.h"

namespace {

constexpr QuestCounter counters[] = {
    {"MonsterKillCount", "", ""},
    {"MonsterKill", "", ""},
    {"StageClear", "", "Stage"},
    {"StageClearCount", "", ""},
    {"StagePlayCount", "", ""},
    {"DailyConnect", "", ""},
    {"DailyQuestClearCount", "", ""},

    {"CharacterGrowthAtkLevelupCount", "Training", ""},
    {"CharacterGrowthHpLevelupCount", "Training", ""},
    {"CharacterGrowthDefLevelupCount", "Training", ""},
    {"AnyCharacterStatusLevelup", "Training", ""},
    {"CharacterGrowthTier", "Training", "GrowthTier"},
    {"ReserchAtkLevelupCount", "Research", ""},

    {"GachaCountAnyone", "GachaEquipment", ""},
    {"GachaCountEquipment", "GachaEquipment", ""},
    {"GachaEquipmentCount", "GachaEquipment", ""},
    {"GachaCountAccessory", "GachaAccessory", ""},
    {"GachaAccessoryCount", "GachaAccessory", ""},
    {"GachaCountSkill", "GachaSkill", ""},
    {"GachaSkillCount", "GachaSkill", ""},
    {"GachaCountSpiritStone", "GachaSpiritStone", ""},
    {"GachaSpiritStoneCount", "GachaSpiritStone", ""},
    {"GachaCountTreasure", "Treasure", ""},

    {"EquipmentEquipAnyone", "Weapon", ""},
    {"EquipmentEquipWeapon1", "Weapon", "1"},
    {"EquipmentLevelupCountWeaponAnyone", "Weapon", ""},
    {"ArmorLevelupAnyone", "Armor", ""},
    {"RingEquipAnyone", "Ring", ""},
    {"NecklaceLevelupAnyone", "Necklace", ""},
    {"UseComsumableCountAnyone", "Consumable", ""},

    {"SkillEquipAnyone", "Skill", ""},
    {"SkillEquipSkill1", "Skill", "1"},
    {"SkillEquipSkill5", "Skill", "1"},
    {"SkillLevelAnyone", "Skill", ""},
    {"SpiritStoneEquipAnyone", "SpiritStone", ""},
    {"SpiritStoneLevelupAnyone", "SpiritStone", ""},

    {"CollagueEquip", "Colleague", "1"},
    {"CollagueLevelColleague1", "Colleague", "ColleagueLevel"},
    {"CollagueLevelupCountAnyone", "Colleague", ""},
    {"CollagueLevel", "Colleague", ""},
    {"CollagueTechTreeLevelupCountAnyone", "ColleagueTechTree", ""},
    {"CollagueLevelupColleague1TechTree1_1", "ColleagueTechTree", "1"},

    {"BuildingConstructionFarm1", "", "1"},
    {"BuildingConstructionCount", "", "FieldFarm"},
    {"BuildingLevelFarm1", "", ""},
    {"BuildingLevelWorldTree", "", "FieldWorldTree"},
    {"BuildingLevelStorage", "", "FieldStorageLevel"},
    {"StorageProductionSellCount", "", ""},

    {"DungeonPlayCountAnyone", "DungeonRuby", ""},
    {"DungeonClearCountAnyone", "DungeonRuby", ""},
    {"DungeonRubyPlayCount", "DungeonRuby", ""},
    {"DungeonRubyClearCount", "DungeonRuby", ""},
    {"DungeonRubyClear", "DungeonRuby", "DungeonRuby"},
    {"DungeonColleaguePlayCount", "DungeonColleague", ""},
    {"DungeonColleagueClearCount", "DungeonColleague", ""},
    {"DungeonColleagueClear", "DungeonColleague", "DungeonColleague"},
    {"DungeonSpiritStonePlayCount", "DungeonSpiritStone", ""},
    {"DungeonSpiritStoneClearCount", "DungeonSpiritStone", ""},
    {"DungeonSpiritStoneClear", "DungeonSpiritStone", "DungeonSpiritStone"},
    {"DungeonEquipmentPlayCount", "DungeonEquipment", ""},
    {"DungeonEquipmentClearCount", "DungeonEquipment", ""},
    {"DungeonEquipmentClear", "DungeonEquipment", "DungeonEquipment"},
    {"DungeonTreasurePlayCount", "DungeonTreasure", ""},
    {"DungeonTreasureClearCount", "DungeonTreasure", ""},
    {"DungeonTreasureClear", "DungeonTreasure", "DungeonTreasure"},
    {"DungeonInfiniteTowerPlayCount", "DungeonInfiniteTower", ""},
    {"DungeonInfiniteTowerClearCount", "DungeonInfiniteTower", ""},
    {"DungeonInfiniteTowerClear", "DungeonInfiniteTower", "DungeonInfiniteTower"},
    {"DungeonTier1PlayCount", "DungeonTier", ""},
    {"DungeonWorldBossPlayCount", "DungeonWorldBoss", ""},
};

}  // namespace

const QuestCounter* QuestCounter::Find(std::string_view name) {
  const auto found = std::find_if(std::begin(counters), std::end(counters),
                                  [&](const auto& counter) { return counter.name == name; });
  return found == std::end(counters) ? nullptr : found;
}

std::optional<int64_t> QuestCounter::Most() const {
  if (steps.empty()) return std::nullopt;
  if (steps == "1") return 1;
  return Tables::Find(steps)->Rows().size();
}
