#include "engine/core/Log.h"
#include "engine/system/Device.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "game/fronts/PopupConnector.h"
#include "liveops/quests/QuestSystemSO.h"
#include "tables/quests/BattleLesson.h"
#include "tables/quests/DB_QuestIndicator.h"
#include "tables/story/DB_DataOpening.h"
#include "tests/tables/TestTable.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/screens/story/Popup_CharacterDialogue.h"
#include "ui/screens/story/Popup_Opening.h"

namespace {

using enum PopupEventType;

class Story : public ScreenTest {
 protected:
  Story() { BeginGame(); }

  void Begin() {
    PopupConnector::Show<Popup_Opening>()->SetEvent(
        [this](const PopupEventDataPtr&, PopupEventType type) { heard.push_back(type); });
  }
  // Taps wherever it can go on, as a player does who has seen it.
  void Hurry() {
    for (int tap = 0; tap < 100 && PopupConnector::IsOpen(); ++tap) {
      for (const char* area : {"narrationButton", "talkButton"})
        if (game.IsShown(area)) game.Tap(area);
      game.Run(0.3);
    }
  }

  std::vector<PopupEventType> heard;
};

TEST_F(Story, ANewPlayerIsToldAllOfItAndThenPlays) {
  Begin();
  game.Run(0.5);
  EXPECT_TRUE(game.IsShown("Scene1"));
  EXPECT_TRUE(game.RunUntil([&] { return game.IsShown("narrationButton"); }));
  game.Run(0.5);
  // One tap, and the whole block is there.
  game.Tap("narrationButton");
  game.Run(0.3);
  EXPECT_TRUE(game.IsShown("narrationArrow"));
  const std::string told = game.Label("narration");
  EXPECT_NE(told.find("snored on purpose"), std::string::npos);
  EXPECT_NE(told.find("one night"), std::string::npos);
  game.Tap("narrationButton");
  EXPECT_FALSE(game.IsShown("narrationButton"));

  game.Tap("skipButton");
  EXPECT_EQ(heard, std::vector{Close}) << "whoever opened it asks first";
  EXPECT_TRUE(game.IsShown("Scene2"));
  Hurry();
  EXPECT_EQ(heard, (std::vector{Close, SaveData, Close}));
  EXPECT_FALSE(PopupConnector::IsOpen());
}

TEST_F(Story, WhoeverHurriesOnIsNeverHeldUp) {
  Begin();
  ASSERT_TRUE(game.RunUntil([&] { return game.IsShown("narrationButton"); }));
  game.Run(0.5);
  const Vec2 place = game.PlaceOf("narrationButton");
  game.QuickTapAt(place);
  game.Run(0.15);
  EXPECT_TRUE(game.IsShown("narrationArrow"));
  game.QuickTapAt(place);
  EXPECT_FALSE(game.IsShown("narrationButton"));
}

TEST_F(Story, WhoeverWakesTheDeviceToSkipItHearsNoMore) {
  const LogCapture log;
  Begin();
  ASSERT_TRUE(game.RunUntil([&] { return game.IsShown("narrationButton"); }));
  game.Run(0.5);
  game.Tap("narrationButton");
  game.Run(0.3);
  game.Tap("narrationButton");
  game.Run(0.3);
  PopupConnector::Hide();
  game.Frame(700);
  game.Run(0.5);
  EXPECT_FALSE(PopupConnector::IsOpen());
  EXPECT_EQ(log.Count(LogLevel::Error), 0);
}

TEST_F(Story, TheArrowThatAsksForATapLiesOnNoWord) {
  const struct {
    const char *area, *arrow, *words;
  } ways[] = {{"narrationButton", "narrationArrow", "narration"},
              {"talkButton", "talkArrow", "talk"}};
  Device::Pretend device;
  for (const auto language : {SystemLanguage::Portuguese, SystemLanguage::Spanish}) {
    device.language = language;
    Begin();
    int seen = 0;
    for (int tap = 0; tap < 100 && PopupConnector::IsOpen(); ++tap) {
      for (const auto& way : ways) {
        if (game.IsShown(way.arrow)) {
          const auto text = game.Find<Text>(way.words);
          const Rect words = text->Covered();
          const float foot = (Box::Of(text->Owner()).ToPixels() * Vec2{words.x, words.y}).y;
          const float right = (Box::Of(text->Owner()).ToPixels() * Vec2{words.Right(), words.y}).x;
          const Rect arrow = Box::Of(game.Find<Image>(way.arrow)->Owner()).ScreenArea();
          EXPECT_GE(arrow.y, 0) << "it is on the screen";
          EXPECT_TRUE(arrow.Top() <= foot || right <= arrow.x) << text->GetText();
          ++seen;
        }
        if (game.IsShown(way.area)) game.Tap(way.area);
      }
      game.Run(0.3);
    }
    EXPECT_GT(seen, 5);
  }
}

TEST_F(Story, WhereItBreaksOffItIsOver) {
  const TableRows<DB_DataOpening> steps{
      "name,scene,openingType,openingTypeName,textLocalizaitonKey,order\n"
      "One,Scene1,Text,Start,opening_tree_1,1\n"
      "Three,Scene1,Text,End,opening_tree_3,3\n"};
  Begin();
  Hurry();
  EXPECT_EQ(heard, (std::vector{SaveData, Close}));
}

TEST_F(Story, ALineOfTheTutorialIsHeardToItsEnd) {
  game.Frame();
  auto& quests = *Tandrel::QuestSystemSO::Instance();
  bool isSaid = false;
  const auto open = [&] {
    return quests.DialogueOpen(BattleLesson::fight, {&canvas, [&](auto&) { isSaid = true; }});
  };
  EXPECT_TRUE(open());
  game.QuickTapAt(game.PlaceOf("screen"));
  game.PressBack();
  game.Run(0.8);
  EXPECT_EQ(game.Label("nameLabel"), "Pip");
  const float before = game.PlaceOf("box").y;
  const auto line = [&] { return game.Label("talk"); };
  EXPECT_LT(line().size(), 30u);
  game.PressBack();
  game.Tap("screen");
  game.Run(0.1);
  EXPECT_NE(line().find("sneeze"), std::string::npos);
  EXPECT_FALSE(isSaid);
  game.Tap("screen");
  EXPECT_TRUE(isSaid);
  EXPECT_FALSE(PopupConnector::IsOpen());

  // Whoever speaks of the cards at the foot does not stand before them.
  quests.DialogueOpen(BattleLesson::buffOffer, {});
  game.Run(0.8);
  EXPECT_GT(game.PlaceOf("box").y, before + 100);
  game.Tap("screen");
  game.Tap("screen");

  isSaid = false;
  EXPECT_TRUE(quests.AddDialogue(BattleLesson::fight));
  EXPECT_FALSE(quests.AddDialogue(BattleLesson::fight));
  EXPECT_FALSE(open());
  EXPECT_TRUE(isSaid) << "who has heard it goes on at once";
}

}  // namespace
