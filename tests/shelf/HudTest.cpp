#include "liveops/quests/QuestSystemSO.h"
#include "shelf/hud/MenuConnector.h"
#include "shelf/hud/UI_QuestPanel.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/hud/sidemenu/MenuPanel.h"

namespace {

class ShelfHud : public ScreenTest {
 protected:
  ShelfHud() {
    BeginGame();
    game.Run(0.2);
  }
};

}  // namespace

TEST_F(ShelfHud, ASideMenuThatHasEnteredItselfIsFoldedByItsConnector) {
  EXPECT_FALSE(MenuConnector::Set());
  auto& menu = Make<MenuPanel>("<Use template='MenuPanel'/>");
  MenuConnector::controller = &menu;
  menu._Select();
  ASSERT_TRUE(game.IsShown("MenuPanel/list"));
  EXPECT_EQ(MenuConnector::Refresh(), &menu);
  EXPECT_TRUE(game.IsShown("MenuPanel/list"));
  MenuConnector::Set();
  EXPECT_FALSE(game.IsShown("MenuPanel/list"));
}

TEST_F(ShelfHud, TheQuestShowsByItselfAndAnswersATap) {
  auto& panel = Make<UI_QuestPanel>(R"(
      <UI_QuestPanel width="600" height="100"><add><Button sprite="card" onClick="OnClick"/></add>
        <Object id="Alarm"/><Text id="number"/><Text id="title"/><Text id="rewardAmount"/>
      </UI_QuestPanel>)");
  game.Run(0.1);
  EXPECT_EQ(game.Label("title"), Tandrel::QuestSystemSO::Instance()->GetQuestTitle());
  EXPECT_NE(game.Label("rewardAmount"), "");
  int taps = 0;
  panel.SetSelect([&] { ++taps; });
  game.Tap("UI_QuestPanel");
  EXPECT_EQ(taps, 1);
}
