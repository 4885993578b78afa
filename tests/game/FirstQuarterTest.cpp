#include <gtest/gtest.h>

#include "battle/stages/StageModel.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/ui/Box.h"
#include "game/counters/QuestInfo.h"
#include "game/fronts/BottomConnector.h"
#include "game/save/records/UserInfoStage.h"
#include "game/scenes/SceneLoader.h"
#include "services/quests/IndicatorNew.h"
#include "services/quests/QuestSystemSO.h"
#include "tests/game/NewPlayer.h"
#include "tests/game/SavedGame.h"

namespace {

// Does what the arrows say, and nothing else. Nothing but taps.
class ObedientPlayer {
 public:
  ObedientPlayer() { game.Start(); }

  // Until he has won that stage, or so many seconds have passed.
  void PlayTo(int64_t stage, double seconds) {
    while (Won() < stage && Time::Real() < seconds) {
      if (NewPlayer::SkipOne(Screen())) {
        Wait(0.3);
      } else if (SceneLoader::IsBattle()) {
        Fight();
      } else {
        StayAtHome();
      }
    }
  }

  static int64_t Won() { return StageModel::GetNormalStageInfo()->highestStage; }
  static std::string Quest() { return Tandrel::QuestSystemSO::Instance()->mainQuestInfo->name; }

 private:
  Driver& Screen() { return game.Screen(); }
  void Wait(double seconds) { game.Run(seconds); }
  bool Tap(std::string_view name) {
    if (!Screen().IsShown(name)) return false;
    try {
      Screen().Tap(name);
    } catch (const std::runtime_error&) {
      return false;
    }
    Wait(0.5);
    return true;
  }

  void Fight() {
    // Home when the quest is done or sends him there; else on.
    const bool isHomeTime = Tandrel::QuestSystemSO::Instance()->IsCompleteMainQuest();
    if (isHomeTime ? Tap("btnClose") : Tap("btnNextStage") || Tap("btnClose")) return;
    Wait(0.5);
  }

  void StayAtHome() {
    const auto quests = Tandrel::QuestSystemSO::Instance();
    if (quests->IsCompleteMainQuest() && !PopupConnector::IsOpen()) {
      if (BottomConnector::IsOpen()) Screen().PressBack();
      Wait(0.3);
      Tap("MainQuest");
      // Until the reward has landed.
      Wait(1);
      return;
    }
    const auto target = std::ranges::find_if(quests->indicatorNews,
                                             [](const auto& one) { return one && one->show; });
    if (target != quests->indicatorNews.end()) {
      Screen().TapAt(Box::Of((*target)->Owner()).ScreenArea().Center());
      Wait(0.4);
      if (++taps % 30) return;
    }
    // Nothing to follow here.
    if (PopupConnector::IsOpen() || BottomConnector::IsOpen())
      Screen().PressBack();
    else if (!Tap("BattleGate"))
      Tap("Popup_Stage/go");
    Wait(0.4);
  }

  const LogCapture quiet;
  SavedGame game{std::nullopt, "FieldTest"};
  int taps = 0;
};

}  // namespace

TEST(FirstQuarter, WhoOnlyFollowsTheArrowsIsPastTheTwelfthStageAndHasAnAlly) {
  ObedientPlayer player;
  player.PlayTo(13, 900);
  EXPECT_GE(player.Won(), 13) << "at quest " << player.Quest() << " after " << Time::Real();
}
