#include "liveops/quests/LaterGoal.h"

#include <algorithm>

#include "battle/dungeons/DungeonModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/text/StringUtil.h"
#include "liveops/events/GameEventInfo.h"
#include "liveops/events/GameEventSystem.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/growth/ResearchModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/allies/DB_ColleagueUpgrade.h"
#include "tables/common/InventoryType.h"
#include "tables/dungeons/DungeonType.h"
#include "tables/events/DB_Event.h"
#include "tables/growth/DB_Research.h"
#include "tables/items/DB_InventoryView.h"

namespace {

// They are called as when they opened.
LaterGoal GoalOf(const std::string& content, ShortcutType place, int64_t reached = 0,
                 int64_t all = 0) {
  return {Tandrel::StringUtil::GetString("contentopen_title_" + content), "Opened_" + content,
          place, reached, all};
}

struct Collection {
  InventoryType type;
  ShortcutType place;
};
constexpr Collection collections[] = {
    {InventoryType::Weapon, ShortcutType::Weapon},
    {InventoryType::Armor, ShortcutType::Armor},
    {InventoryType::Ring, ShortcutType::Ring},
    {InventoryType::Necklace, ShortcutType::Necklace},
    {InventoryType::Skill, ShortcutType::Skill},
    {InventoryType::SpiritStone, ShortcutType::SpiritStone},
};

LaterGoal GoalOf(const Collection& collection) {
  LaterGoal goal = GoalOf(EnumName(collection.type), collection.place);
  for (const auto& item : InventoryModel::GetDataList(collection.type)) {
    if (!InventoryModel::IsValidItem(item->name())) continue;
    ++goal.all;
    if (InventoryModel::isOwn(item->name())) ++goal.reached;
  }
  return goal;
}

// All levels that he has of something, and all that there are.
struct Levels {
  int64_t reached = 0, all = 0;
  void Add(int64_t level, int64_t last) { reached += std::min(level, last), all += last; }
};

Levels OfAllies() {
  Levels levels;
  const int64_t last = ColleagueModel::GetLevelMaxWithUpgrade(DB_ColleagueUpgrade::CountEntities());
  for (const auto& ally : ColleagueModel::GetList())
    if (ColleagueModel::IsValidItem(ally->name()))
      levels.Add(ColleagueModel::GetLevel(ally->name()), last);
  return levels;
}

Levels OfTreasures() {
  Levels levels;
  for (const auto& treasure : InventoryModel::GetDataList(InventoryType::Treasure))
    levels.Add(InventoryModel::GetMyItemLevel(treasure->name()),
               TreasureModel::GetMaxLevel(treasure->name()));
  return levels;
}

Levels OfStudies() {
  Levels levels;
  for (int i = 0; i < ResearchModel::count(); ++i) {
    const std::string& study = ResearchModel::Get(i)->name();
    levels.Add(ResearchModel::GetNowLevel(study), ResearchModel::GetMaxLevel(study));
  }
  return levels;
}

LaterGoal GoalOf(const std::string& content, ShortcutType place, const Levels& levels) {
  LaterGoal goal = GoalOf(content, place, levels.reached, levels.all);
  goal.countsLevels = true;
  return goal;
}

}  // namespace

std::vector<LaterGoal> LaterGoal::GetList() {
  std::vector<LaterGoal> goals{GoalOf("DungeonWorldBoss", ShortcutType::WorldBoss)};
  for (const auto& event : Tandrel::GameManager::Instance().gameEventSystem->GetInfoList()) {
    const bool isFair = event->type() == EventType::MissionShop;
    if (event->isOn() && (isFair || event->type() == EventType::EventRush))
      goals.push_back({event->Title(), event->data()->spriteImage(),
                       isFair ? ShortcutType::MissionShop : ShortcutType::Rush});
  }
  goals.push_back(GoalOf("DungeonInfiniteTower", ShortcutType::InfinityDungeon,
                         DungeonModel::GetHighestStage(DungeonType::InfiniteTower),
                         DungeonModel::GetLastStageLevel(DungeonType::InfiniteTower)));
  goals.push_back(GoalOf("DungeonTier", ShortcutType::Tier,
                         DungeonModel::GetHighestStage(DungeonType::Tier),
                         DungeonModel::GetLastStageLevel(DungeonType::Tier)));
  for (const Collection& collection : collections) goals.push_back(GoalOf(collection));
  goals.push_back(GoalOf("Colleague", ShortcutType::Colleague, OfAllies()));
  goals.push_back(GoalOf("Treasure", ShortcutType::Treasure, OfTreasures()));
  goals.push_back(GoalOf("Research", ShortcutType::Research, OfStudies()));
  std::erase_if(goals, [](const LaterGoal& goal) { return goal.all && goal.reached >= goal.all; });
  return goals;
}
