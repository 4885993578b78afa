#include <gtest/gtest.h>

#include "engine/ui/Box.h"
#include "game/scenes/SceneLoader.h"
#include "liveops/quests/IndicatorNew.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tests/game/NewPlayer.h"
#include "tests/game/SavedGame.h"

namespace {

// Before a player to whom not all of its tabs are open.
class InventoryPage : public testing::Test {
 protected:
  void Begin(int quest) {
    game.Write("userInfo.json",
               R"({"main":{},"stage":{"stages":[{"highestStage":12,"identifier":"Normal"}]},
                   "building":{"storage":{"identifier":"Storage"},
                               "worldTree":{"identifier":"WorldTree","value":1}},
                   "currency":{"currencies":[{"identifier":"Flask","value":9}]},
                   "quest":{"mainQuest":{"identifier":"MainQuest)" +
                   std::to_string(quest) + "\"}}}");
    game.Start();
    screen = &game.Screen();
    NewPlayer::SkipNews(*screen);
  }

  SavedGame game{std::nullopt, "FieldTest"};
  Driver* screen = nullptr;
};

}  // namespace

// Research is the only one, and not the first.
TEST_F(InventoryPage, TheSixteenthQuestsArrowsLeadToTheFirstResearch) {
  Begin(16);
  const auto quests = Tandrel::QuestSystemSO::Instance();
  int taps = 0;
  for (; taps < 5 && !quests->IsCompleteMainQuest(); ++taps) {
    const auto target = std::ranges::find_if(quests->indicatorNews,
                                             [](const auto& one) { return one && one->show; });
    ASSERT_NE(target, quests->indicatorNews.end()) << "nothing to follow after " << taps;
    screen->TapAt(Box::Of((*target)->Owner()).ScreenArea().Center());
    screen->Run(0.5);
  }
  EXPECT_LE(taps, 3);
  EXPECT_EQ(screen->Label("Page_Inventory_Research/state"), "Research 1/1");
}

// The next quest asks for a trial that begins then.
TEST_F(InventoryPage, PromotionsCanBeSeenBeforeTheirTrialsBegin) {
  Begin(39);
  screen->Tap("tabPanel/tabs[1]");
  screen->Run(0.5);
  screen->Tap("Page_Inventory_TierUp/scroll/1/button");
  screen->Run(0.2);
  EXPECT_TRUE(screen->IsShown("textToast"));
  screen->Run(3);
  EXPECT_FALSE(SceneLoader::IsBattle());
}
