#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"
#include "engine/core/OrderedMap.h"

class ButtonSet;
class Text;
namespace Tandrel {
class ItemBox;
}

// At the foot of a battle away from the road: how to win it, the time that is left, what it brings
// or the damage so far and the best, and the way out.
class Page_DungeonBase : public Component {
 public:
  Ref<Text> textProcessing;
  Ref<SceneObject> loot;
  std::vector<Ref<Tandrel::ItemBox>> items;
  // Where damage is all that counts.
  std::vector<Ref<SceneObject>> score;
  Ref<Text> textTime;
  Ref<Text> best;
  Ref<ButtonSet> exitBtn;
  FIELDS(textProcessing, loot, items, score, textTime, best, exitBtn)

  // Where damage is all that counts, or where a victory pays.
  Page_DungeonBase& Set(bool isScored);
  Page_DungeonBase& SetRewards(const OrderedMap<int64_t>& rewards);
  Page_DungeonBase& SetBest(double damage);
  // In seconds.
  Page_DungeonBase& SetTime(int left);
  Page_DungeonBase& SetExit(Callback<void()> onExit);
};
