/*
 * Fills the strip of a dungeon battle: rewards or a score, the best damage, the time left and the
 * way out. Set chooses between loot and score. The other setters do not look at that choice and
 * fill their widgets either way.
 */
#include "ui/hud/battle/Page_DungeonBase.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/text/Text.h"
#include "game/items/InventoryModel.h"
#include "game/text/NumberDisplay.h"
#include "game/text/StringUtil.h"
#include "ui/kit/buttons/ButtonSet.h"
#include "ui/kit/items/ItemBox.h"

COMPONENT(Page_DungeonBase)

using Tandrel::NumberDisplay;

Page_DungeonBase& Page_DungeonBase::Set(bool isScored) {
  for (const auto& one : score) one->SetActive(isScored);
  loot->SetActive(!isScored);
  return *this;
}

Page_DungeonBase& Page_DungeonBase::SetRewards(const OrderedMap<int64_t>& rewards) {
  // All boxes go off first, so those left from a longer list do not stay.
  for (const auto& box : items) box->Owner().SetActive(false);
  auto box = items.begin();
  for (const auto& [item, amount] : rewards) {
    // Rewards beyond the boxes are left out: with 3 boxes and 5 rewards the first 3 of the map
    // show.
    if (box == items.end()) break;
    (*box)->Owner().SetActive(true);
    (*box)->Set().SetIcon(InventoryModel::GetIcon(item)).SetGrade(InventoryModel::GetGrade(item));
    (*box++)->SetCount(
        NumberDisplay::GetString(static_cast<double>(amount), E_DisplayType::Integer));
  }
  return *this;
}

Page_DungeonBase& Page_DungeonBase::SetBest(double damage) {
  best->SetText(NumberDisplay::Divided(damage));
  return *this;
}

Page_DungeonBase& Page_DungeonBase::SetTime(int left) {
  textTime->SetText(Tandrel::StringUtil::GetTimeString(left));
  return *this;
}

Page_DungeonBase& Page_DungeonBase::SetExit(Callback<void()> onExit) {
  exitBtn->onClick += std::move(onExit);
  return *this;
}
