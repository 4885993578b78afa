#include "engine/content/ContentType.h"
#include "framework/saved/UserInfoLong.h"
#include "services/quests/QuestSystemSO.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/hud/home/UI_QuestPanel.h"
#include "ui/kit/pointer/QuestIndicator.h"

namespace {

class QuestPanels : public ScreenTest {
 protected:
  QuestPanels() {
    BeginGame();
    game.Run(0.2);
  }
};

TEST_F(QuestPanels, TheQuestShowsByItselfAndAnswersATap) {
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

TEST_F(QuestPanels, AGlowStandsWhereTheQuestLeadsFirstAndMovesOnWithIt) {
  auto& gate = Make<QuestIndicator>(R"(<Use template="QuestGlow" type="Gate"/>)");
  auto& growth = Make<QuestIndicator>(R"(<Use template="QuestGlow" type="Main_1"/>)");
  game.Run(0.2);
  EXPECT_TRUE(gate.indicator->IsActive());
  EXPECT_FALSE(growth.indicator->IsActive());
  Tandrel::QuestSystemSO::Instance()->CheatNextMainQuest();
  game.Run(0.5);
  EXPECT_FALSE(gate.indicator->IsActive());
  EXPECT_TRUE(growth.indicator->IsActive());
}

}  // namespace
