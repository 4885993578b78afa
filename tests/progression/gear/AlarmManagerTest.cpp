/*
 * Checks that the ring alarm follows whether a ring can gain a level. Two callbacks append to one
 * string, which then shows which alarm changed, in what order and how often. That string is not
 * cleared between steps, so each expectation includes all that was heard before it.
 */
#include <gtest/gtest.h>

#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "progression/gear/AlarmManager.h"
#include "progression/gear/EquipmentModel.h"
#include "tests/game/SavedGame.h"

namespace {

using enum AlarmType;

class RedDots : public testing::Test {
 protected:
  RedDots() {
    for (const auto& [type, gate] : RequirementSystemSO::Instance()->limitationMap)
      gate->state = LimitationState::Open;
    game.Run(0.2);
  }
  static AlarmManager& Alarms() { return *Tandrel::GameManager::Instance().alarmManager; }
  static void Give(const char* item, int64_t copies) {
    InventoryModel::AddInventoryItem(item, copies, "test");
  }

  SavedGame game;
};

}  // namespace

TEST_F(RedDots, FollowWhatCanGainALevelAndTellEachChangeOnce) {
  std::string heard;
  const AlarmInfo::Changed::Listener ring = [&](bool isOn) {
    heard += isOn ? "ring " : "no ring ";
  };
  const AlarmInfo::Changed::Listener any = [&](bool isOn) { heard += isOn ? "any " : "none "; };
  // The same listener is added twice on purpose: "ring" must still be heard once per change.
  Alarms().AddListener(Ring_Enforce, ring);
  Alarms().AddListener(Ring_Enforce, ring);
  Alarms().AddListener(Equip_Enforce, any);
  game.Run(0.2);
  EXPECT_EQ(heard, "");
  for (int i = 0; i < 5; ++i) Give("Ring1", 10);
  game.Run(0.2);
  EXPECT_EQ(heard, "any ring ") << "also for a ring that he never had";

  while (EquipmentModel::LevelUp("Ring1")) {
  }
  EXPECT_FALSE(Alarms().GetValue(Ring_Enforce)) << "at once for who asks";
  game.Run(0.2);
  EXPECT_EQ(heard, "any ring none no ring ");
  Alarms().RemoveListener(Ring_Enforce, ring);
  EXPECT_FALSE(Alarms().GetISOn(Ring_Enforce));
  // No game run follows this gift, yet the Equip_Enforce listener has heard of it by the end.
  // "ring" is missing because its listener was removed, although its alarm is on.
  Give("Ring2", 50);
  EXPECT_TRUE(Alarms().GetValue(Ring_Enforce));
  EXPECT_FALSE(Alarms().GetValue(Weapon_Enforce));
  EXPECT_FALSE(Alarms().GetValue(Weapon_New));
  EXPECT_FALSE(Alarms().GetValue(End));
  EXPECT_EQ(heard, "any ring none no ring any ");
}
