#include "game/fronts/PopupConnector.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/events/BottomMenuEvent.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/events/ShortcutEvent.h"
#include "ui/kit/standard/Popup_Alarm.h"

namespace {

std::string raised;

// No screen answers to these kinds.
void TellTap(const NavigationEvent& event) { raised = "hud " + event.data->value; }
void TellMenu(const BottomMenuEvent& event) { raised = "menu " + event.Value(); }
void TellJump(const ShortcutEvent& event) { raised = "jump " + event.identifier; }
ANSWERS(NavigationEvent, NavigationEventType::End, TellTap)
ANSWERS(BottomMenuEvent, BottomEventType::End, TellMenu)
ANSWERS(ShortcutEvent, ShortcutType::End, TellJump)

class Steps : public ScreenTest {
 protected:
  std::string Play(std::string_view script) {
    try {
      raised = "nothing";
      game.Play(script);
      return raised;
    } catch (const std::runtime_error& refusal) {
      return refusal.what();
    }
  }
};

TEST_F(Steps, AScriptRaisesWhatAPlayerCouldTap) {
  EXPECT_EQ(Play("hud End Gold"), "hud Gold");
  EXPECT_EQ(Play("menu End"), "menu ");
  EXPECT_EQ(Play("run 0.1; jump End Weapon 1; run 0.1"), "jump Weapon 1");
}

TEST_F(Steps, APopupOpensAboveTheOthers) {
  Play("popup Popup_Alert; popup Popup_Alarm");
  EXPECT_TRUE(PopupConnector::GetNowPopup().As<Popup_Alarm>());
  PopupConnector::Hide();
  EXPECT_TRUE(PopupConnector::IsOpen());
}

TEST_F(Steps, AWrongNameIsToldWithTheRightOnes) {
  const std::pair<const char*, const char*> cases[] = {{"jmp Gacha", "\n  jump PLACE [ITEM]\n"},
                                                       {"popup Reward", " Popup_Reward"},
                                                       {"hud MailBox", " MailBoxPopupOpen "},
                                                       {"menu", " GrowthUp "},
                                                       {"jump Dungeons", " Dungeon "}};
  for (const auto& [script, known] : cases)
    EXPECT_NE(Play(script).find(known), std::string::npos) << script << ": " << Play(script);
}

}  // namespace
