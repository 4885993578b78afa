#include <gtest/gtest.h>

#include "battle/drops/UI_DropItem.h"
#include "battle/stages/NormalStage.h"
#include "battle/stages/StageModel.h"
#include "characters/hero/McBehaviour.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/SoundTrack.h"
#include "engine/ui/Image.h"
#include "game/counters/QuestInfo.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/StagePanelConnector.h"
#include "game/root/GameManager.h"
#include "game/save/records/UserInfoStage.h"
#include "game/settings/GameSetting.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tables/quests/DB_QuestMain.h"
#include "tables/stages/DB_Stage.h"
#include "tests/game/NewPlayer.h"
#include "tests/game/SavedGame.h"
#include "ui/hud/battle/StagePanel.h"
#include "ui/kit/events/NavigationEvent.h"

namespace {

// A player who sees the battle's screen and taps on it.
class BattleScreen : public testing::Test {
 protected:
  BattleScreen() { NewPlayer::GoToBattle(); }

  // Goes to the stage after that.
  void EnterAfter(int64_t highest) {
    StageModel::GetNormalStageInfo()->highestStage = highest;
    ASSERT_TRUE(See("stage"));
  }
  bool See(const char* name, double atMost = 20) {
    return screen.RunUntil([&] { return screen.IsShown(name); }, atMost);
  }
  bool Fights() {
    return screen.RunUntil([] { return Tandrel::GameManager::Instance().CanUpdate(); }, 20);
  }
  // To the end of what somebody says.
  void Listen() {
    ASSERT_TRUE(See("Popup_CharacterDialogue"));
    while (screen.IsShown("Popup_CharacterDialogue")) {
      screen.Run(0.2);
      screen.Tap("Popup_CharacterDialogue/screen");
    }
  }
  float TimeLeft() { return StagePanelConnector::controller->gaugeBoss->fill; }

  SavedGame game{"FieldTest"};
  Driver& screen = game.Screen();
};

TEST_F(BattleScreen, ANewPlayerIsLedThroughHisFirstStageAndHome) {
  Listen();
  ASSERT_TRUE(Fights());
  EXPECT_EQ(screen.Label("stage"), "1-1 Whispering Meadow");
  EXPECT_EQ(screen.Label("killCount"), "0/6");
  screen.Tap("QuitBtn");
  EXPECT_FALSE(screen.IsShown("Popup_Pause")) << "nobody leaves in the middle of his first lesson";
  // He picks a power on the way, and hears about that too.
  for (int second = 0; second < 90 && !screen.IsShown("Popup_NormalStageSuccess"); ++second) {
    if (screen.IsShown("Popup_CharacterDialogue"))
      screen.Tap("Popup_CharacterDialogue/screen");
    else if (screen.IsShown("card1"))
      screen.Tap("card1");
    screen.Run(1);
  }
  EXPECT_EQ(screen.Label("killCount"), "6/6");
  ASSERT_TRUE(See("btnClose"));
  screen.Run(1.5);
  screen.Tap("btnClose");
  EXPECT_TRUE(See("gate"));
}

TEST_F(BattleScreen, AQuestClaimedInTheFightPaysWithIconsThoughNoCounterShowsItsReward) {
  EnterAfter(60);
  ASSERT_TRUE(Fights());
  auto& quests = *Tandrel::QuestSystemSO::Instance();
  while (quests.mainQuestInfo->questData->reward().begin()->first != "Flask")
    quests.SetNextMainQuest();
  quests.mainQuestInfo->SetValue(quests.mainQuestInfo->goal);
  screen.Run(0.1);
  screen.Tap("MainQuest");
  EXPECT_FALSE(Scenes::FindAllActive<UI_DropItem>().empty());
}

TEST_F(BattleScreen, AQuestThatIsWonThereSaysSo) {
  EnterAfter(60);
  ASSERT_TRUE(Fights());
  auto& quests = *Tandrel::QuestSystemSO::Instance();
  while (quests.mainQuestInfo->questData->shortcut() != ShortcutType::StageGate)
    quests.SetNextMainQuest();
  screen.Run(0.1);
  screen.Tap("MainQuest");
  screen.Run(0.2);
  EXPECT_EQ(screen.Label("textToast"), "Fight on! The stages bring what it takes.");
  EXPECT_TRUE(Fights());
}

TEST_F(BattleScreen, ALaterStageIsPausedTriedAgainGivenUpWonAndFollowedByTheNext) {
  EnterAfter(5);
  ASSERT_TRUE(Fights());
  screen.Run(3);
  const float left = TimeLeft();
  screen.Tap("QuitBtn");
  screen.Run(5);
  EXPECT_EQ(Time::Scale(), 0);
  EXPECT_EQ(TimeLeft(), left);
  screen.Tap("continue");
  screen.Run(1);
  EXPECT_LT(TimeLeft(), left);

  screen.Tap("QuitBtn");
  screen.Run(0.3);
  screen.Tap("restart");
  ASSERT_TRUE(Fights());
  EXPECT_GT(TimeLeft(), left);

  screen.Tap("QuitBtn");
  screen.Run(0.3);
  screen.Tap("quit");
  ASSERT_TRUE(See("retry", 0.2)) << "there is nothing to wait for";
  screen.Run(0.5);
  screen.Tap("retry");
  ASSERT_TRUE(Fights());

  Scenes::FindActive<NormalStage>()->WinBattle();
  screen.Run(0.9);
  EXPECT_TRUE(screen.IsShown("Popup_NormalStageSuccess/word"));
  EXPECT_TRUE(screen.IsShown("Currency")) << "drops fly there";
  EXPECT_FALSE(screen.IsShown("autoBattle")) << "the victory is seen first";
  ASSERT_TRUE(See("autoBattle", 0.2));
  const SoundTrack track;
  screen.Run(1.5);
  screen.Tap("autoBattle");
  screen.Run(6);
  for (const auto& sound : track.Sounds()) EXPECT_NE(sound.clip->Name(), "Sfx_Step");
  screen.Run(3);
  EXPECT_FALSE(screen.IsShown("autoBattle"));
  ASSERT_TRUE(Fights());
  EXPECT_EQ(screen.Label("stage"), "1-7 Whispering Meadow");
}

TEST_F(BattleScreen, WhileHeReadsAPageTheRoadGoesOnIfHeWishes) {
  EnterAfter(5);
  // Nobody guides him through the page.
  auto& quests = *Tandrel::QuestSystemSO::Instance();
  while (quests.mainQuestOrder != quests.noMoreQuests) quests.SetNextMainQuest();
  const auto win = [&] {
    ASSERT_TRUE(Fights());
    Scenes::FindActive<NormalStage>()->WinBattle();
  };
  ASSERT_TRUE(Fights());
  screen.Tap("tabPanel/tabs[0]");
  win();
  screen.Run(60);
  EXPECT_FALSE(Tandrel::GameManager::Instance().CanUpdate());
  screen.Tap("tabPanel/tabs[0]");
  ASSERT_TRUE(See("autoBattle", 4)) << "without it, the result waits for him";
  screen.Run(1.5);
  screen.Tap("autoBattle");
  screen.Tap("btnNextStage");

  ASSERT_TRUE(Fights());
  screen.Tap("tabPanel/tabs[0]");
  win();
  win();
  ASSERT_TRUE(Fights());
  EXPECT_EQ(screen.Label("StageInfo/stage"), "1-9 Whispering Meadow");
  EXPECT_FALSE(PopupConnector::IsOpen());
  screen.Run(0.5);
  screen.Tap("tabPanel/tabs[0]");
  screen.Run(0.5);
  EXPECT_EQ(screen.Label("Popup_Reward/titleText"), "Stages Cleared Meanwhile: 2");
  EXPECT_TRUE(Tandrel::GameManager::Instance().CanUpdate()) << "the third goes on";
}

TEST_F(BattleScreen, ABossEntersWhileTheBattleHoldsItsBreath) {
  EnterAfter(4);
  ASSERT_TRUE(See("band", 60));
  EXPECT_EQ(Time::Scale(), 0.01);
  // His entrance ends during the pause, and does not end that.
  screen.Tap("QuitBtn");
  screen.Run(3);
  EXPECT_EQ(Time::Scale(), 0);
  screen.Tap("continue");
  EXPECT_EQ(Time::Scale(), 1);
  EXPECT_FALSE(screen.IsShown("band")) << "he is not in the way of the fight";
}

TEST_F(BattleScreen, WhoStartsOverWhileTheHeroChangesHisFormDoesNotWaitForIt) {
  EnterAfter(5);
  ASSERT_TRUE(Fights());
  Scenes::FindActive<McBehaviour>()->SetSlowForTransition(-1);
  screen.Tap("QuitBtn");
  screen.Run(0.5);
  screen.Tap("restart");
  ASSERT_TRUE(screen.RunUntil([] { return Time::Scale() == 1; }, 3));
  EXPECT_TRUE(Fights());
}

TEST_F(BattleScreen, TheSecondChapterTeachesTheElements) {
  EnterAfter(StageModel::GetChapterStageList("Chapter1").back()->level());
  Listen();
  ASSERT_TRUE(See("attributeIndi"));
  screen.Tap("QuitBtn");
  EXPECT_FALSE(screen.IsShown("Popup_Pause")) << "not during a lesson";
  screen.Tap("attribute");
  screen.Run(0.5);
  EXPECT_TRUE(screen.IsShown("indicator"));
  EXPECT_EQ(Time::Scale(), 1);
  screen.Tap("Popup_AttributeInfo/close");
  Listen();
  ASSERT_TRUE(Fights());

  screen.Run(0.5);
  screen.Tap("attribute");
  screen.Run(0.5);
  EXPECT_FALSE(screen.IsShown("indicator"));
  EXPECT_EQ(Time::Scale(), 0);
  // Asked for twice, it still sets going what it has stopped.
  NavigationEvent(nullptr, NavigationEventType::AttributeInfo, {});
  screen.Run(0.5);
  screen.PressBack();
  screen.Run(0.5);
  EXPECT_TRUE(Fights());
  EXPECT_EQ(Time::Scale(), 1);

  // A look at the elements does not wake up a battle that is won.
  const auto battle = Scenes::FindActive<NormalStage>();
  battle->WinBattle();
  StagePanelConnector::controller->_Select();
  NavigationEvent(nullptr, NavigationEventType::AttributeInfo, {});
  screen.Run(0.5);
  screen.Tap("Popup_AttributeInfo/close");
  screen.Run(0.5);
  EXPECT_FALSE(battle->isGameOn);

  // Nor does it stop the next one, which begins while the popup fades.
  NavigationEvent(nullptr, NavigationEventType::AttributeInfo, {});
  screen.Run(0.5);
  screen.Tap("Popup_AttributeInfo/close");
  battle->isGameOn = true;
  screen.Run(0.5);
  EXPECT_TRUE(battle->isGameOn);
}

TEST_F(BattleScreen, TheLessonAboutTheElementsWaitsForNobodyForEver) {
  const int64_t highest = StageModel::GetChapterStageList("Chapter1").back()->level();
  auto& settings = *Tandrel::GameManager::Instance().gameSetting;
  // Who has left it to fight by itself may not be there at all.
  settings.isNormalBattleAuto = true;
  EnterAfter(highest);
  ASSERT_TRUE(See("Popup_CharacterDialogue"));
  EXPECT_TRUE(screen.RunUntil([] { return Tandrel::GameManager::Instance().CanUpdate(); }, 60));
  EXPECT_FALSE(screen.IsShown("attributeIndi"));

  // Others are still waited for where somebody speaks to them, and may take their time to look.
  settings.isNormalBattleAuto = false;
  Scenes::FindActive<NormalStage>()->RestartBattle();
  ASSERT_TRUE(See("Popup_CharacterDialogue"));
  screen.Run(60);
  EXPECT_TRUE(screen.IsShown("Popup_CharacterDialogue"));
  Listen();
  ASSERT_TRUE(See("attributeIndi", 1));
  screen.Tap("attribute");
  screen.Run(60);
  ASSERT_TRUE(screen.IsShown("Popup_AttributeInfo"));
  screen.Tap("Popup_AttributeInfo/close");
  Listen();
  EXPECT_TRUE(Fights());

  Scenes::FindActive<NormalStage>()->RestartBattle();
  Listen();
  Listen();
  EXPECT_FALSE(screen.IsShown("attributeIndi"));
  EXPECT_TRUE(Fights()) << "without the look";
}

}  // namespace
