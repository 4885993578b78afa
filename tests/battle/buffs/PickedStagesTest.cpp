/*
 * Plays whole stages through taps on the screen and checks that picked buffs leave nothing behind.
 * PlayStage() goes from the hub into battle, takes cards as they come and returns once the hub is
 * back; the test then compares stats and scene objects with earlier snapshots. The second test
 * follows a new player's first stage, where talk interrupts the fight and explains the cards.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "battle/buffs/BattleBuffBehaviour.h"
#include "battle/buffs/BattleBuffModel.h"
#include "battle/stages/StageModel.h"
#include "engine/core/Scenes.h"
#include "game/items/InventoryModel.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"
#include "game/save/records/UserInfoStage.h"
#include "game/scenes/SceneLoader.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueModel.h"
#include "tests/Trials.h"
#include "tests/TryTap.h"
#include "tests/game/NewPlayer.h"
#include "tests/game/SavedGame.h"

namespace {

// A player with an ally and a pet who picks his buffs himself, with nothing but his finger.
class PickedStages : public testing::Test {
 protected:
  PickedStages() {
    // The saved game is a member and so is built before this body, which then changes the player
    // in it.
    ColleagueModel::AddNewColleague("Colleague3");
    InventoryModel::SetEquipItem("Colleague3", EquippedType::Colleague);
    InventoryModel::AddInventoryItem("SpiritStone2", int64_t{1}, "test");
    InventoryModel::SetEquipItem("SpiritStone2", EquippedType::SpiritStone1);
    const auto& stats = StatusConnector::Instance()->statusMap;
    // Set before the test takes its first snapshot, so these bonuses are on both sides of each
    // comparison.
    stats.Get("AttackDamageIncrease")->SetStatusItem("test", 300);
    stats.Get("HealthPowerIncrease")->SetStatusItem("test", 1e6);
    StageModel::GetNormalStageInfo()->highestStage = 12;
    NewPlayer::SkipNews(Screen());
  }

  Driver& Screen() { return game.Screen(); }
  // Without those of the hub's own fight, who come and go.
  static auto CountObjects() {
    // Climbs from each object through its parents and counts it only if the climb ends without
    // meeting TownBattle.
    return std::ranges::count_if(Scenes::All(), [](const SceneObject* object) {
      while (object && object->Name() != "TownBattle") object = object->Parent();
      return !object;
    });
  }
  static bool IsHome() { return Tandrel::GameManager::nowScene() == SceneType::FieldTest; }
  bool Tap(const char* thing) { return TryTap(Screen(), thing); }
  // Home after each battle.
  template <class Condition>
  void PlayUntil(const Condition& condition) {
    // Gives up after 300 rounds of one second. The condition may act as well as look, as
    // PlayStage() taps cards in it, and it is asked once more after the loop.
    for (int second = 0; second < 300 && !condition(); ++second) {
      for (const char* way : {"Popup_CharacterDialogue/screen", "btnClose"}) Tap(way);
      Screen().Run(1);
    }
    ASSERT_TRUE(condition());
  }
  void Enter() {
    NewPlayer::SkipNews(Screen());
    if (!Tap("gate")) return;
    Screen().Run(0.5);
    Tap("go");
  }
  int PlayStage() {
    int picked = 0;
    Enter();
    // The hub must be gone by now, or PlayUntil() would find him home at once and no stage would
    // be played.
    Screen().Run(2);
    while (Tandrel::GameManager::Instance().nowBattle->IsAutoBuff()) Tap("buff");
    PlayUntil([&] {
      if (IsHome()) return true;
      // The second card is preferred; the first is taken when the second cannot be tapped.
      if (Tap("card2") || Tap("card1")) ++picked;
      // All slots are taken: it goes into the last.
      if (Screen().IsShown("slot4/inidcator")) Tap("slot4");
      return false;
    });
    Screen().Run(2);
    return picked;
  }
  static std::map<std::string, double> Stats() {
    std::map<std::string, double> values;
    for (const auto& [name, stat] : StatusConnector::Instance()->statusMap)
      values[name] = StatusConnector::GetValue(name);
    return values;
  }

  SavedGame game{"FieldTest"};
};

}  // namespace

TEST_F(PickedStages, LeaveTheGameAsItWas) {
  const auto stats = Stats();
  PlayStage();
  // Counted after one full stage, so that objects which the first visit makes and keeps are not
  // taken for leftovers. The stats, in contrast, date from before it.
  const auto objects = CountObjects();
  const int64_t before = StageModel::GetHighestStageLevel();
  int picked = 0;
  // Three stages as a rule, or thirty with VELDAN_THOROUGH at 10. The lower bounds that follow are
  // meant for three and hold for more.
  for (int stage = Trials(3); stage > 0; --stage) picked += PlayStage();
  EXPECT_GE(picked, 4);
  EXPECT_GE(StageModel::GetHighestStageLevel(), before + 3);
  EXPECT_EQ(CountObjects(), objects);
  EXPECT_EQ(Stats(), stats);

  // He leaves in the midst of a stage, with buffs in his slots.
  Enter();
  Screen().Run(12);
  Tandrel::GameManager::Instance().nowBattle->BattleBuff()->SetBuff(
      0, BattleBuffModel::GetBuff("AttackDamageMultiplier", 3));
  EXPECT_NE(Stats(), stats);
  // Goes straight to the hub without ending the stage, so the buff must be given back by the
  // battle's removal alone.
  SceneLoader::LoadScene(SceneType::FieldTest);
  Screen().Run(2);
  EXPECT_EQ(Stats(), stats);
  EXPECT_EQ(CountObjects(), objects);
}

TEST(FirstStage, TeachesToPick) {
  SavedGame game("FieldTest");
  Driver& screen = game.Screen();
  NewPlayer::GoToBattle();
  const auto listen = [&] {
    const auto isTalking = [&] { return screen.IsShown("Popup_CharacterDialogue/screen"); };
    ASSERT_TRUE(screen.RunUntil(isTalking, 30));
    while (isTalking()) {
      screen.Run(0.5);
      // Asked again, because the talk may have closed during the half second before.
      if (isTalking()) screen.Tap("Popup_CharacterDialogue/screen");
      screen.Run(0.5);
    }
  };
  // He listens three times: before the fight, when the first cards appear, and after his pick.
  listen();
  const auto battle = Tandrel::GameManager::Instance().nowBattle;
  ASSERT_TRUE(screen.RunUntil([&] { return screen.IsShown("card1"); }, 30));
  // The cards can be seen a frame before the battle is expected to stand still.
  screen.Frame();
  EXPECT_FALSE(battle->IsGameOn()) << "nobody strikes while he reads";
  listen();
  EXPECT_TRUE(battle->IsGameOn());
  EXPECT_TRUE(screen.IsShown("card1/indicator"));
  screen.Run(0.8);
  EXPECT_TRUE(screen.IsShown("card1")) << "here he picks by himself";
  screen.Tap("card3");
  listen();
  EXPECT_TRUE(battle->IsGameOn());
  EXPECT_FALSE(battle->IsPlayTuto());
}
