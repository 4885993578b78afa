#include <algorithm>
#include <string_view>

#include "game/counters/GoalValue.h"
#include "game/items/InventoryModel.h"
#include "game/save/UserInfoModel.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoBuildingFarm.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/save/records/UserInfoGacha.h"
#include "game/save/records/UserInfoStage.h"
#include "liveops/ads/AdvertisementSystem.h"
#include "liveops/quests/QuestSystemSO.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "tables/common/DB_DataRequirement.h"
#include "tables/layer/Tables.h"
#include "tables/skills/DB_Skill.h"
#include "town/TownModel.h"

namespace {

using enum E_Requirement;

UserInfoModel& State() { return UserInfoModel::Instance(); }

int64_t HighestStage(std::string_view dungeon) {
  const auto stage = FindRecord(State().stages, dungeon);
  return stage ? stage->highestStage : 0;
}

int64_t Farm(std::string_view farm) {
  const auto record = FindRecord(State().farms, farm);
  return record ? record->value : 0;
}

int64_t FarmLevel(std::string_view farm) { return TownModel::GetFarmLevel(farm); }

int64_t Training(std::string_view training) {
  const auto record = FindRecord(State().trainings, training);
  return record ? record->value : 0;
}

int64_t GachaLevel(std::string_view gacha) {
  return GachaModel::GetGachaLevel(*EnumParse<GachaType>(gacha))->level;
}

int64_t IsWorn(std::string_view item) {
  return static_cast<bool>(InventoryModel::GetUserInfoEquipment(item));
}

int64_t IsFilled(EquippedType slot) { return EquipmentModel::IsEquippedEquipment(slot); }

// By any skill of that rank, for each rank has one.
int64_t IsSkillWorn(int rank) {
  const auto skill = DB_Skill::FindEntity([=](const auto& row) { return row.rank() == rank; });
  return skill ? IsWorn(skill->name()) : 0;
}

int64_t ColleagueNode(std::string_view node) {
  const auto colleague = ColleagueModel::GetInfo("Colleague1");
  const auto learned =
      colleague && colleague->level() > 0 ? colleague->GetTechTreeInfo(node) : nullptr;
  return learned ? learned->level : 0;
}

constexpr Goal goals[] = {
    {StageClear, HighestStage, "Normal"},
    {DungeonRubyClear, HighestStage, "Ruby"},
    {DungeonEquipmentClear, HighestStage, "Equipment"},
    {DungeonColleagueClear, HighestStage, "Colleague"},
    {DungeonSpiritStoneClear, HighestStage, "SpiritStone"},
    {DungeonInfiniteTowerClear, HighestStage, "InfiniteTower"},
    {DungeonTreasureClear, HighestStage, "Treasure"},
    {DungeonTierClear, HighestStage, "Tier"},

    {BuildingConstructionFarm1, Farm, "Farm1"},
    {BuildingConstructionFarm2, Farm, "Farm2"},
    {BuildingConstructionFarm3, Farm, "Farm3"},
    {BuildingConstructionFarm4, Farm, "Farm4"},
    {BuildingConstructionFarm5, Farm, "Farm5"},
    {BuildingConstructionCount,
     [](std::string_view) { return static_cast<int64_t>(State().farms.size()); }},
    {BuildingLevelFarm1, FarmLevel, "Farm1"},
    {BuildingLevelFarm2, FarmLevel, "Farm2"},
    {BuildingLevelFarm3, FarmLevel, "Farm3"},
    {BuildingLevelFarm4, FarmLevel, "Farm4"},
    {BuildingLevelFarm5, FarmLevel, "Farm5"},
    {BuildingLevelWorldTree,
     [](std::string_view) { return int64_t{TownModel::myWorldTreeLevel()}; }},
    {BuildingLevelStorage,
     [](std::string_view) { return int64_t{TownModel::GetLevel("Storage")}; }},

    {CharacteristicLevelAttackDamage, Training, "Characteristic_AttackDamage"},
    {CharacteristicLevelHealthPower, Training, "Characteristic_HealthPower"},
    {CharacteristicLevelDefence, Training, "Characteristic_Defence"},
    {TrainingAttackDamage, Training, "Training_AttackDamage"},
    {TrainingHealth, Training, "Training_HealthPower"},
    {TrainingHeal, Training, "Training_HpRegen"},
    {TrainingDefence, Training, "Training_Defence"},
    {FieldTrainningFlowerSellPriceUp, Training, "Field_Training_FlowerSellPriceUp"},
    {FieldTrainningTreeSellPriceUp, Training, "Field_Training_TreeSellPriceUp"},
    {FieldTrainningFlowerProductSpeedUp, Training, "Field_Training_FlowerProductSpeedUp"},
    {CharacterGrowthTier, [](std::string_view) { return State().characterGrowthTier->value; }},

    {EquipmentGachaLevel, GachaLevel, "GachaEquipment"},
    {AccessoryGachaLevel, GachaLevel, "GachaAccessory"},
    {SkillGachaLevel, GachaLevel, "GachaSkill"},
    {SpiritStoneGachaLevel, GachaLevel, "GachaSpiritStone"},

    // His first weapon may be any.
    {EquipmentEquipWeapon1, [](std::string_view) { return IsFilled(EquippedType::Weapon); }},
    {EquipmentEquipAnyone,
     [](std::string_view) {
       return IsFilled(EquippedType::Weapon) + IsFilled(EquippedType::Armor);
     }},
    {SkillEquipSkill1, [](std::string_view) { return IsSkillWorn(1); }},
    {SkillEquipSkill5, [](std::string_view) { return IsSkillWorn(5); }},
    {CollagueEquip,
     [](std::string_view) { return int64_t{!ColleagueModel::nowColleague().empty()}; }},
    {CollagueLevelColleague1,
     [](std::string_view) {
       const auto colleague = FindRecord(State().colleagues, "Colleague1");
       return colleague ? colleague->level : 0;
     }},
    {CollagueLevelupColleague1TechTree1_1, ColleagueNode, "TechTree1_1"},

    {AdBuffActiveAnyone,
     [](std::string_view) { return int64_t{AdvertisementSystem::Instance()->IsBuffActiveAny()}; }},
    {MainQuestClearCount,
     [](std::string_view) {
       const auto quests = Tandrel::QuestSystemSO::Instance();
       return quests ? int64_t{quests->mainQuestOrder} - 1 : 0;
     }},
};

// Without its row a counter forgets its total, and a goal that nobody reads stays at 0.
const bool areCountersChecked = Tables::AddCheck([](std::vector<std::string>& faults) {
  for (const auto& [name, requirement] : EnumMembers<E_Requirement>()) {
    const auto row = DB_DataRequirement::GetEntity(name);
    if (!row && requirement != NONE)
      faults.push_back("DataRequirement.csv: there is no row " + std::string(name));
    else if (row && row->type() == RequirementType::Goal &&
             std::ranges::find(goals, requirement, &Goal::requirement) == std::end(goals))
      faults.push_back(row->GetTable().Place(*row, "type") +
                       ": startup/Goals.cpp has no line for it");
  }
});

}  // namespace

constinit const std::span<const Goal> Goal::all = goals;
