/*
 * Builds the list of goals that a player can still work towards: the world boss, the events now
 * on, two dungeon climbs and the collections. GetList puts them together in that order with the
 * help of the two GoalOf functions, one for a named content and one that counts a collection.
 * Progress is a pair, reached out of all, and an all of 0 means that there is nothing to count.
 * What is complete is thrown out at the end.
 */
#include "services/quests/LaterGoals.h"

#include "battle/stages/DungeonModel.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/text/StringUtil.h"
#include "services/events/GameEventInfo.h"
#include "services/events/GameEventSystem.h"
#include "tables/common/InventoryType.h"
#include "tables/events/DB_Event.h"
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
    {InventoryType::Treasure, ShortcutType::Treasure},
    {InventoryType::Colleague, ShortcutType::Colleague},
};

LaterGoal GoalOf(const Collection& collection) {
  // The enum's name serves as the content's name, so Weapon leads to "contentopen_title_Weapon"
  // and "Opened_Weapon".
  LaterGoal goal = GoalOf(EnumName(collection.type), collection.place);
  for (const auto& item : InventoryModel::GetDataList(collection.type)) {
    // Left out of both counts, so that an item that is not valid cannot keep a collection from
    // being complete.
    if (!InventoryModel::IsValidItem(item->name())) continue;
    ++goal.all;
    if (InventoryModel::isOwn(item->name())) ++goal.reached;
  }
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
  // 30 of 30 goes and 29 of 30 stays. The test of all keeps the world boss and the events, which
  // stand at 0 of 0 and would otherwise count as complete.
  std::erase_if(goals, [](const LaterGoal& goal) { return goal.all && goal.reached >= goal.all; });
  return goals;
}
