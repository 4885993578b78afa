#include "tables/quests/QuestCounters.h"

#include <algorithm>

#include "tables/common/DB_DataLevelMax.h"
#include "tables/dungeons/DB_DungeonType.h"
#include "tables/layer/Tables.h"
#include "tables/stages/DB_Stage.h"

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
    {"DungeonTier1PlayCount", "DungeonTier", ""},
};

// Every dungeon has the same three, under its own name. Of promotions only the battles are counted.
std::optional<QuestCounter> OfDungeon(std::string_view name) {
  for (const std::string_view what : {"PlayCount", "ClearCount", "Clear"}) {
    if (!name.ends_with(what)) continue;
    const std::string_view dungeon = name.substr(0, name.size() - what.size());
    if (dungeon != "DungeonTier" && DB_DungeonType::GetEntity(dungeon))
      return QuestCounter{name, dungeon, what == "Clear" ? dungeon : ""};
  }
  return std::nullopt;
}

// The road ends with the last chapter that is open.
int64_t CountOpenStages() {
  const auto last = DB_DataLevelMax::GetEntity("LastChapter");
  int64_t count = 0;
  DB_Stage::ForEachEntity([&](const DB_Stage& stage) {
    const auto chapter = DB_StageChapter::GetEntity(stage.chapterName());
    if (!last || !chapter || chapter->order() <= last->value()) ++count;
  });
  return count;
}

}  // namespace

std::optional<QuestCounter> QuestCounter::Find(std::string_view name) {
  const auto found = std::ranges::find(counters, name, &QuestCounter::name);
  return found == std::end(counters) ? OfDungeon(name) : *found;
}

std::optional<int64_t> QuestCounter::Most() const {
  if (steps.empty()) return std::nullopt;
  if (steps == "1") return 1;
  if (steps == "Stage") return CountOpenStages();
  return Tables::Find(steps)->Rows().size();
}
