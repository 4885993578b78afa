#include "engine/core/Time.h"
#include "game/fronts/PopupConnector.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/standard/Popup_Alarm.h"
#include "ui/kit/standard/Popup_Alert.h"
#include "ui/kit/standard/Popup_Question.h"
#include "ui/kit/standard/Popup_Reward.h"

namespace {

class StandardPopups : public ScreenTest {
 protected:
  template <class T>
  Ref<T> Show() {
    const auto popup = PopupConnector::Show<T>();
    popup->SetEvent([this](const auto&, PopupEventType type) { told += EnumName(type) + " "; });
    return popup;
  }
  std::string told;
};

TEST_F(StandardPopups, AnAlarmReportsWhileItClosesAndClosesThoughTimeStandsStill) {
  Time::SetScale(0);
  Show<Popup_Alarm>()
      ->SetTitle("popup_title_game_exit")
      .SetInfo("popup_desc_game_exit")
      .SetButtonConfirm("common_btn_comfirm")
      .SetButtonCancel("common_btn_cancel");
  game.Run(0.3);
  EXPECT_EQ(game.Label("Popup_Alarm/titleText"), "Quit Game");
  game.Tap("confirm");
  game.Tap("confirm");
  PopupConnector::Hide();
  EXPECT_EQ(told, "Confirm ") << "on its way out it takes no more notice";
  EXPECT_TRUE(PopupConnector::IsOpen());
  game.Run(0.3);
  EXPECT_FALSE(PopupConnector::IsOpen());

  Show<Popup_Alarm>();
  game.Run(0.3);
  game.Tap("cancel");
  game.Run(0.3);
  EXPECT_FALSE(PopupConnector::IsOpen());
  EXPECT_EQ(told, "Confirm ") << "nobody hears of a no";
}

TEST_F(StandardPopups, AnAlarmAskedAgainOnItsWayOutStays) {
  const auto alarm = PopupConnector::Show<Popup_Alarm>();
  alarm->SetEvent([&](const auto&, auto) { EXPECT_EQ(Show<Popup_Alarm>(), alarm); });
  game.Run(0.3);
  game.Tap("confirm");
  game.Run(0.5);
  EXPECT_TRUE(PopupConnector::IsOpen());
  EXPECT_EQ(alarm->frame->Owner().Alpha(), 1);
  game.Tap("confirm");
  game.Run(0.3);
  EXPECT_FALSE(PopupConnector::IsOpen());
  EXPECT_EQ(told, "Confirm ");
}

TEST_F(StandardPopups, AnAlertReportsThatItWasRead) {
  Show<Popup_Alert>()->SetText("Title", "Text");
  EXPECT_EQ(game.Label("btnOk"), "OK");
  PopupConnector::Show<Popup_Alert>()->SetText("Title", "Text", "Store");
  EXPECT_EQ(game.Label("btnOk"), "Store");
  game.Run(0.3);
  game.Tap("btnOk");
  EXPECT_EQ(told, "Confirm ");
  EXPECT_FALSE(PopupConnector::IsOpen());
}

TEST_F(StandardPopups, AQuestionTakesTapsBesideItsButtonsWithoutClosing) {
  Show<Popup_Question>()->SetText("Title", "Text", "", "Later");
  EXPECT_EQ(game.Label("okBtn"), "OK");
  game.Run(0.3);
  game.TapAt({270, 80});
  game.TapAt(game.PlaceOf("textContent"));
  EXPECT_EQ(told, "Screen Screen ");
  EXPECT_TRUE(PopupConnector::IsOpen());
  game.Tap("noBtn");
  EXPECT_EQ(told, "Screen Screen Close ");
  EXPECT_FALSE(PopupConnector::IsOpen());
}

}  // namespace
