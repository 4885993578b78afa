/*
 * Decides where the arrow of a quest leads. Of looks up the row of the table that the quest asks
 * for. While that row is closed or of no use just now, it goes back to the row from which the
 * means for it come, at the latest to the road. If the road is too hard as well, it takes the
 * first row that makes the player stronger and can be used. A quest whose row stays the same, or
 * that has none, keeps its own arrows.
 */
#include "services/quests/QuestWay.h"

#include <algorithm>
#include <iterator>
#include <string_view>

#include "battle/stages/Defeats.h"
#include "battle/stages/DungeonModel.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventoryModel.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/gacha/GachaModel.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/growth/GrowthModel.h"
#include "progression/growth/ResearchModel.h"
#include "progression/hero/TierModel.h"
#include "progression/skills/SkillModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/common/E_Limitation.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/hero/DB_UserTier.h"
#include "tables/items/CurrencyType.h"
#include "tables/quests/DB_QuestIndicator.h"
#include "tables/quests/DB_QuestMain.h"
#include "tables/skills/DB_Skill.h"
#include "town/TownModel.h"

namespace {

template <InventoryType kind>
bool CanRaiseGear() {
  return EquipmentModel::CheckLevelUpAll(kind, 0) || EquipmentModel::CheckLevelUpAll(kind, 1);
}

template <GachaType type>
bool CanDraw() {
  // Asks about a draw of ten; a payment in the currency NONE counts as no.
  return GachaModel::GetPayment(type, 10).currency != CurrencyType::NONE;
}

template <DungeonType type>
bool CanEnter() {
  return DungeonModel::IsAvailable(type) && !Defeats::IsTooWeak(type);
}

// The arrow knows three of them.
bool CanStudy() {
  constexpr const char* studies[] = {"Research1", "Research2", "Research3"};
  return std::ranges::any_of(studies, ResearchModel::CanStart);
}
bool CanRaiseAlly() { return !ColleagueModel::GetToRaise().empty(); }
bool CanDrawTreasure() { return TreasureModel::CalcMaxValue() >= TreasureModel::GachaMultiMin(); }
bool CanRaiseTree() { return TownModel::CanLevelUp("WorldTree"); }
bool HasSpareSkill() {
  // Skills that are owned and not equipped; one is enough.
  return std::ranges::any_of(SkillModel::GetList(), [](const auto& skill) {
    return InventoryModel::isOwn(skill->name()) &&
           !EquipmentModel::IsEquippedEquipment(skill->name());
  });
}

bool CanBePromoted() {
  // The next tier is looked up by its name: at tier 3 this asks for "Tier4". Without such a row
  // there is no promotion, whatever the level of the tree.
  const auto next = TierModel::Get("Tier" + std::to_string(TierModel::nowTier() + 1));
  return next && next->worldTreeLevel() <= TownModel::myWorldTreeLevel();
}

// One thing to do and where it is done. The name in arrows is both the group of its rows in
// DB_QuestIndicator and what the before of another way refers to. Several ways may share a place,
// as the four draws do, so the place alone does not tell them apart.
struct Way {
  std::string_view arrows;
  ShortcutType place;
  E_Limitation gate;
  // Whether its last button does something now.
  bool (*isOfUse)();
  // Where what it takes comes from; the road, when empty.
  std::string_view before;
  // Those that do come first to last.
  bool makesStronger = false;
};

// The order counts twice: Of takes the first row that helps, so BestGear is tried before the draws
// and those before the levels, and the last row is the road. The names in before must not lead in
// a circle, or the loop in Of would not end. WeaponLevel, for one, goes back to GachaEquipment,
// then RubyDungeon, then Stage.
constexpr Way ways[] = {
    {"BestGear", ShortcutType::Info, E_Limitation::Weapon,
     [] { return EquipmentModel::CheckStrongEquipmentEquip(); }, "", true},
    {"GachaEquipment", ShortcutType::Gacha, E_Limitation::GachaEquipment,
     CanDraw<GachaType::GachaEquipment>, "RubyDungeon", true},
    {"GachaSkill", ShortcutType::Gacha, E_Limitation::GachaSkill, CanDraw<GachaType::GachaSkill>,
     "RubyDungeon", true},
    {"GachaAccessory", ShortcutType::Gacha, E_Limitation::GachaAccessory,
     CanDraw<GachaType::GachaAccessory>, "RubyDungeon", true},
    {"GachaSpiritStone", ShortcutType::Gacha, E_Limitation::GachaSpiritStone,
     CanDraw<GachaType::GachaSpiritStone>, "RubyDungeon", true},
    {"WeaponLevel", ShortcutType::Weapon, E_Limitation::Weapon, CanRaiseGear<InventoryType::Weapon>,
     "GachaEquipment", true},
    {"ArmorLevel", ShortcutType::Armor, E_Limitation::Armor, CanRaiseGear<InventoryType::Armor>,
     "GachaEquipment", true},
    {"NecklaceLevel", ShortcutType::Necklace, E_Limitation::Necklace,
     CanRaiseGear<InventoryType::Necklace>, "GachaAccessory", true},
    {"SkillLevel", ShortcutType::Skill, E_Limitation::Skill, CanRaiseGear<InventoryType::Skill>,
     "GachaSkill", true},
    {"Skill", ShortcutType::Skill, E_Limitation::Skill, HasSpareSkill, "GachaSkill"},
    {"StoneLevel", ShortcutType::SpiritStone, E_Limitation::SpiritStone,
     CanRaiseGear<InventoryType::SpiritStone>, "GachaSpiritStone", true},
    {"GrowthAtk", ShortcutType::CharGrow, E_Limitation::Training, GrowthModel::CheckLevelUp, "",
     true},
    {"GrowthHp", ShortcutType::CharGrow, E_Limitation::Training, GrowthModel::CheckLevelUp, ""},
    {"AllyLevel", ShortcutType::Colleague, E_Limitation::Colleague, CanRaiseAlly, "AllyDungeon",
     true},
    {"Treasure", ShortcutType::Treasure, E_Limitation::Treasure, CanDrawTreasure, "TreasureDungeon",
     true},
    {"Research", ShortcutType::Research, E_Limitation::Research, CanStudy, "", true},
    {"Tree", ShortcutType::WorldTree, E_Limitation::NONE, CanRaiseTree, ""},
    {"Farm", ShortcutType::Building, E_Limitation::NONE, TownModel::CanBuildAnyFarm, "Tree"},
    {"Trial", ShortcutType::Tier, E_Limitation::DungeonTier, CanBePromoted, "Tree"},
    {"RubyDungeon", ShortcutType::RubyDungeon, E_Limitation::DungeonRuby,
     CanEnter<DungeonType::Ruby>, "", true},
    {"AllyDungeon", ShortcutType::ColleagueDungeon, E_Limitation::DungeonColleague,
     CanEnter<DungeonType::Colleague>, "", true},
    {"StoneDungeon", ShortcutType::Dungeon, E_Limitation::DungeonSpiritStone,
     CanEnter<DungeonType::SpiritStone>, "", true},
    {"EquipmentDungeon", ShortcutType::EquipmentDungeon, E_Limitation::DungeonEquipment,
     CanEnter<DungeonType::Equipment>, "", true},
    {"TreasureDungeon", ShortcutType::TreasureDungeon, E_Limitation::DungeonTreasure,
     CanEnter<DungeonType::Treasure>, "", true},
    {"Tower", ShortcutType::InfinityDungeon, E_Limitation::DungeonInfiniteTower,
     CanEnter<DungeonType::InfiniteTower>, ""},
    {"Stage", ShortcutType::StageGate, E_Limitation::NONE,
     [] { return !Defeats::IsTooWeak(DungeonType::Normal); }, ""},
};
// Taken by its position, so a new row has to go in above Stage.
constexpr const Way& road = *std::prev(std::end(ways));

bool CanGo(const Way& way) {
  // The gate comes first, so isOfUse is not asked about content that is still closed.
  return RequirementSystemSO::Instance()->IsOpen(way.gate) && way.isOfUse();
}

// The button at which a way ends.
IndicatorType GoalOf(std::string_view arrows) {
  // Steps count from 1. Of steps 1, 2 and 3 the target of 3 is the goal, in whatever order the
  // rows come; a group without rows gives None.
  int furthest = 0;
  IndicatorType goal = IndicatorType::None;
  DB_QuestIndicator::ForEachEntity([&](const DB_QuestIndicator& step) {
    if (step.indicatorGroup() != arrows || step.step() <= furthest) return;
    furthest = step.step();
    goal = step.indicatorTarget();
  });
  return goal;
}

// Quests about which somebody speaks have steps of their own, which end where others do.
const Way* WayOf(const DB_QuestMain& quest) {
  const IndicatorType goal = GoalOf(quest.questTutorialIndicator());
  // Both have to agree: the place, and the button at which the steps end. The names of the groups
  // may differ.
  const auto* way = std::ranges::find_if(ways, [&](const Way& one) {
    return one.place == quest.shortcut() && GoalOf(one.arrows) == goal;
  });
  return way == std::end(ways) ? nullptr : way;
}

const Way& Before(const Way& way) {
  // No row has an empty name, so an empty before finds nothing and gives the road, as an unknown
  // name does. The road comes before itself, which is why the loop in Of has to stop there.
  const auto* before = std::ranges::find(ways, way.before, &Way::arrows);
  return before == std::end(ways) ? road : *before;
}

}  // namespace

QuestWay QuestWay::Of(const DB_QuestMain& quest) {
  const QuestWay own{quest.questTutorialIndicator(), quest.shortcut()};
  // Null when no row fits. Then neither the loop nor the search for help runs, and the quest's own
  // way is returned.
  const Way* const asked = WayOf(quest);
  const Way* way = asked;
  while (way && way != &road && !CanGo(*way)) way = &Before(*way);
  // The loop stops at the road without asking whether it can be taken, so that is asked here. This
  // also covers a quest that asked for the road itself.
  if (way == &road && !CanGo(road)) {
    const auto* help =
        std::ranges::find_if(ways, [](const Way& one) { return one.makesStronger && CanGo(one); });
    // When nothing helps either, the arrow still leads to the road.
    if (help != std::end(ways)) way = help;
  }
  // The quest may have steps of its own to the same button, so they are not replaced by the row's.
  if (way == asked) return own;
  return {std::string(way->arrows), way->place};
}
