#include <algorithm>
#include <string>

#include "battle/dungeons/DungeonModel.h"
#include "game/items/InventoryModel.h"
#include "liveops/quests/GuideWay.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/growth/ResearchModel.h"
#include "progression/hero/TierModel.h"
#include "progression/offline/AfkModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/common/E_Limitation.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/hero/DB_UserTier.h"
#include "tables/items/CurrencyType.h"
#include "tables/items/ShortcutType.h"
#include "tables/skills/DB_Skill.h"
#include "tables/town/DB_FieldBuilding.h"
#include "town/TownModel.h"

namespace {

using Place = ShortcutType;
using Gate = E_Limitation;

constexpr int draws = 10;
// As many seconds of rest are worth a look.
constexpr double longRest = 600;

template <GachaType type>
bool CanDraw() {
  return GachaModel::GetPayment(type, draws).currency != CurrencyType::NONE;
}

template <InventoryType kind>
bool CanRaise() {
  return EquipmentModel::CheckLevelUpAll(kind, 0) || EquipmentModel::CheckLevelUpAll(kind, 1);
}

template <DungeonType type>
bool CanEnter() {
  return DungeonModel::IsAvailable(type);
}

// The tower takes no tickets.
bool CanClimb() { return !DungeonModel::IsLastStageLevelInfiniteTower(); }

bool HasRested() { return AfkModel::Instance()->ClaimableSeconds() > longRest; }

bool HasBetterGear() { return EquipmentModel::CheckStrongEquipmentEquip(); }

bool HasSpareSkill() {
  return std::ranges::any_of(SkillModel::GetList(), [](const auto& skill) {
    return InventoryModel::isOwn(skill->name()) &&
           !EquipmentModel::IsEquippedEquipment(skill->name());
  });
}

bool CanRaiseAlly() { return !ColleagueModel::GetToRaise().empty(); }

bool CanDrawTreasures() { return TreasureModel::CalcMaxValue() >= TreasureModel::GachaMultiMin(); }

// The arrow knows three of them.
bool CanStudy() {
  constexpr const char* studies[] = {"Research1", "Research2", "Research3"};
  return std::ranges::any_of(studies, ResearchModel::CanStart);
}

bool CanRaiseTree() { return TownModel::CanLevelUp("WorldTree"); }

bool CanBuildFarm() {
  return std::ranges::any_of(TownModel::GetBuildingList(), [](const auto& row) {
    return row->buildingType() == TownBuildingType::Farm &&
           TownModel::GetBuildingState(row->name()) == TownBuildingState::EnableToBuild;
  });
}

bool CanBePromoted() {
  const auto next = TierModel::Get("Tier" + std::to_string(TierModel::nowTier() + 1));
  return next && next->worldTreeLevel() <= TownModel::myWorldTreeLevel();
}

constexpr GuideWay ways[] = {
    {"Afk", Place::AfkReward, Gate::NONE, HasRested, "", true},
    {"BestGear", Place::Info, Gate::Weapon, HasBetterGear, "", true},
    {"WeaponLevel", Place::Weapon, Gate::Weapon, CanRaise<InventoryType::Weapon>, "GachaEquipment",
     true},
    {"ArmorLevel", Place::Armor, Gate::Armor, CanRaise<InventoryType::Armor>, "GachaEquipment",
     true},
    {"NecklaceLevel", Place::Necklace, Gate::Necklace, CanRaise<InventoryType::Necklace>,
     "GachaAccessory", true},
    {"SkillLevel", Place::Skill, Gate::Skill, CanRaise<InventoryType::Skill>, "GachaSkill", true},
    {"Skill", Place::Skill, Gate::Skill, HasSpareSkill, "GachaSkill"},
    {"StoneLevel", Place::SpiritStone, Gate::SpiritStone, CanRaise<InventoryType::SpiritStone>,
     "GachaSpiritStone", true},
    {"GrowthAtk", Place::CharGrow, Gate::Training, GrowthModel::CheckLevelUp, "", true},
    {"GrowthHp", Place::CharGrow, Gate::Training, GrowthModel::CheckLevelUp, ""},
    {"GachaEquipment", Place::Gacha, Gate::GachaEquipment, CanDraw<GachaType::GachaEquipment>,
     "RubyDungeon", true},
    {"GachaSkill", Place::Gacha, Gate::GachaSkill, CanDraw<GachaType::GachaSkill>, "RubyDungeon",
     true},
    {"GachaAccessory", Place::Gacha, Gate::GachaAccessory, CanDraw<GachaType::GachaAccessory>,
     "RubyDungeon", true},
    {"GachaSpiritStone", Place::Gacha, Gate::GachaSpiritStone, CanDraw<GachaType::GachaSpiritStone>,
     "RubyDungeon", true},
    {"AllyLevel", Place::Colleague, Gate::Colleague, CanRaiseAlly, "AllyDungeon", true},
    {"Treasure", Place::Treasure, Gate::Treasure, CanDrawTreasures, "TreasureDungeon", true},
    {"Research", Place::Research, Gate::Research, CanStudy, "Afk", true},
    {"Tree", Place::WorldTree, Gate::NONE, CanRaiseTree, ""},
    {"Farm", Place::Building, Gate::NONE, CanBuildFarm, "Tree"},
    {"Trial", Place::Tier, Gate::DungeonTier, CanBePromoted, "Tree"},

    {"RubyDungeon", Place::RubyDungeon, Gate::DungeonRuby, CanEnter<DungeonType::Ruby>, "", true,
     DungeonType::Ruby},
    {"AllyDungeon", Place::ColleagueDungeon, Gate::DungeonColleague,
     CanEnter<DungeonType::Colleague>, "Afk", true, DungeonType::Colleague},
    {"StoneDungeon", Place::Dungeon, Gate::DungeonSpiritStone, CanEnter<DungeonType::SpiritStone>,
     "", true, DungeonType::SpiritStone},
    {"EquipmentDungeon", Place::EquipmentDungeon, Gate::DungeonEquipment,
     CanEnter<DungeonType::Equipment>, "", true, DungeonType::Equipment},
    {"TreasureDungeon", Place::TreasureDungeon, Gate::DungeonTreasure,
     CanEnter<DungeonType::Treasure>, "", true, DungeonType::Treasure},
    {"Tower", Place::InfinityDungeon, Gate::DungeonInfiniteTower, CanClimb, "", false,
     DungeonType::InfiniteTower},
    {"Stage", Place::StageGate, Gate::NONE, [] { return true; }, "", false, DungeonType::Normal},
};

}  // namespace

constinit const std::span<const GuideWay> GuideWay::all = ways;
