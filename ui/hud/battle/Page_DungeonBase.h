/*
 * Implements DungeonStrip with widgets for two kinds of dungeon, one that gives loot and one that
 * is scored.
 */
#pragma once

#include <vector>

#include "game/fronts/DungeonStrip.h"

class ButtonSet;
class Text;
namespace Tandrel {
class ItemBox;
}

class Page_DungeonBase : public DungeonStrip {
 public:
  Ref<Text> textProcessing;
  // Off where the dungeon is scored.
  Ref<SceneObject> loot;
  // One for each kind of reward shown; their number is the limit.
  std::vector<Ref<Tandrel::ItemBox>> items;
  // Where damage is all that counts.
  std::vector<Ref<SceneObject>> score;
  Ref<Text> textTime;
  Ref<Text> best;
  Ref<ButtonSet> exitBtn;
  FIELDS(textProcessing, loot, items, score, textTime, best, exitBtn)

  Page_DungeonBase& Set(bool isScored) override;
  Page_DungeonBase& SetRewards(const OrderedMap<int64_t>& rewards) override;
  Page_DungeonBase& SetBest(double damage) override;
  Page_DungeonBase& SetTime(int left) override;
  Page_DungeonBase& SetExit(Callback<void()> onExit) override;
};
