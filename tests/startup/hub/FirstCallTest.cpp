#include "liveops/quests/QuestSystemSO.h"
#include "startup/hub/FirstCall.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/popup/BasePopup.h"

namespace {

class FirstCalls : public ScreenTest {
 protected:
  static inline int completed;
};

}  // namespace

TEST_F(FirstCalls, TellTheStoryToWhoeverIsStillAtHisFirstQuest) {
  completed = 0;
  BeginGame();
  game.Run(0.2);
  const auto begin = [&] {
    SceneObject::Create("first").Add<FirstCall>().SetComplete([] { ++completed; });
    game.Run(0.2);
  };
  begin();
  EXPECT_TRUE(game.IsShown("Popup_Opening"));
  EXPECT_EQ(completed, 0);
  game.Find("Popup_Opening").Find<BasePopup>()->OnClickClose();
  game.Run(0.2);
  EXPECT_FALSE(game.IsShown("Popup_Opening"));
  EXPECT_EQ(completed, 1);

  Tandrel::QuestSystemSO::Instance()->SetNextMainQuest();
  begin();
  EXPECT_FALSE(game.IsShown("Popup_Opening"));
  EXPECT_EQ(completed, 2);
}
