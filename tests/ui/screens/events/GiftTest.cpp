#include <gtest/gtest.h>

#include "framework/time/DateTimeUtil.h"
#include "game/fronts/PopupConnector.h"
#include "game/fronts/ShortcutModel.h"
#include "game/items/CurrencyModel.h"
#include "game/root/GameManager.h"
#include "game/scenes/SceneLoader.h"
#include "liveops/events/GameEventModel.h"
#include "liveops/events/GameEventSystem.h"
#include "tables/events/DB_EventView.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"
#include "ui/kit/events/NavigationEvent.h"
#include "ui/kit/popup/BasePopup.h"

namespace {

// In the hub, on a Monday at noon in Korea.
class Gifts : public testing::Test {
 protected:
  Gifts() {
    Everything::Open();
    DateTimeUtil::SetServerTime(Date(2027, 1, 4, 3));
    Clear();
    Tandrel::GameManager::Instance().gameEventSystem->FollowCalendar();
  }
  void Clear() {
    do PopupConnector::HideAll(), screen->Run(0.5);
    while (PopupConnector::IsOpen());
  }
  void Tap(const char* what) { screen->Tap(what), screen->Run(0.5); }
  // Of the open popup, by their places.
  std::string Box(int place) const {
    return PopupConnector::GetNowPopup()->Owner().Name() + "/items[" + std::to_string(place) + "]";
  }
  void TapBox(int place) { Tap(Box(place).c_str()); }
  bool IsFetched(int place) { return screen->IsShown(Box(place) + "/stamp"); }
  static int64_t Rubies() { return CurrencyModel::GetCount(CurrencyType::Ruby); }
  static int64_t Step(const char* board) {
    return GameEventModel::GetAttendanceInfo(board)->Step();
  }

  SavedGame game{"FieldTest"};
  Driver* screen = &game.Screen();
};

}  // namespace

TEST_F(Gifts, GreetWhoeverComesHomeOnceADayAndTurnThePage) {
  const int64_t rubies = Rubies();
  SceneLoader::LoadScene(SceneType::FieldTest);
  ASSERT_TRUE(screen->RunUntil([&] { return screen->IsShown("Popup_Event_Attendance"); }, 10));
  EXPECT_EQ(screen->Label("Popup_Event_Attendance/titleText"), "A Newcomer's Week");
  EXPECT_EQ(Rubies(), rubies + 300) << "it is his before he taps anything";
  screen->Run(3);
  EXPECT_TRUE(IsFetched(0));
  EXPECT_FALSE(IsFetched(1));
  EXPECT_EQ(screen->Label(Box(1) + "/label"), "Tomorrow");
  Tap("Popup_Event_Attendance/closeButton");
  screen->Run(0.5);
  EXPECT_EQ(screen->Label("Popup_Event_Attendance/titleText"), "A Gift Each Day");
  Tap("Popup_Event_Attendance/closeButton");
  screen->Run(1);
  EXPECT_FALSE(screen->IsShown("Popup_Event_Attendance"));

  // A jump to what was fetched already shows nothing, and whoever waits goes on.
  bool isOver = false;
  ShortcutModel::Move(ShortcutType::Attendance, "Event2", [&] { isOver = true; });
  EXPECT_TRUE(isOver);
  EXPECT_FALSE(PopupConnector::IsOpen());

  // One that names no board leads to the first that runs.
  DateTimeUtil::SetServerTime(Date(2027, 1, 5, 3));
  ShortcutModel::Move(ShortcutType::Attendance);
  screen->Run(0.5);
  EXPECT_EQ(screen->Label("Popup_Event_Attendance/titleText"), "A Newcomer's Week");
  EXPECT_EQ(Step("Event1"), 2);
  PopupConnector::HideAll();

  for (int day = 5; day <= 11; ++day) {
    DateTimeUtil::SetServerTime(Date(2027, 1, day, 3));
    isOver = false;
    ShortcutModel::Move(ShortcutType::Attendance, "Event2", [&] { isOver = true; });
    screen->Run(2.5);
    const int place = (day - 4) % 7;
    for (int i = 0; i < 7; ++i) EXPECT_EQ(IsFetched(i), i <= place) << day << " " << i;
    EXPECT_FALSE(isOver);
    Tap("Popup_Event_Attendance/closeButton");
    EXPECT_TRUE(isOver);
  }
  EXPECT_EQ(Step("Event2"), 8);
}

TEST_F(Gifts, OfTheDayCanBeTakenFromTheMenuBeforeTheyAreBrought) {
  NavigationEvent(nullptr, NavigationEventType::AttendancePopupOpen, nullptr);
  screen->Run(0.5);
  for (int i = 0; i < 7; ++i) EXPECT_FALSE(IsFetched(i));
  EXPECT_EQ(screen->Label(Box(0) + "/label"), "Today");
  const int64_t rubies = Rubies();
  TapBox(0);
  TapBox(0);
  TapBox(1);
  EXPECT_EQ(Rubies(), rubies + 100);
  EXPECT_EQ(Step("Event2"), 1);
  Clear();

  // The newcomer's has a button of its own until it is full.
  Tap("Navigation/Attendance");
  EXPECT_EQ(screen->Label("Popup_Event_Attendance/titleText"), "A Newcomer's Week");
  TapBox(0);
  EXPECT_EQ(Rubies(), rubies + 400);
  Clear();
  for (int day = 5; day <= 11; ++day) {
    DateTimeUtil::SetServerTime(Date(2027, 1, day, 3));
    GameEventModel::GetAttendanceInfo("Event1")->GetReward();
    screen->Run(1.1);
    EXPECT_EQ(screen->IsShown("Navigation/Attendance"), day < 11) << day;
  }
}

TEST_F(Gifts, ForPlayingAreCountedDownAndTakenTogether) {
  Tap("Event_Connect");
  EXPECT_EQ(screen->Label("Popup_Event_PlayTime/time"), "Next gift in 3m");
  const int64_t rubies = Rubies();
  TapBox(0);
  EXPECT_EQ(Rubies(), rubies);
  Clear();
  // Nobody who plays leaves the screen alone until it goes to rest.
  for (int minute = 0; minute < 8; ++minute) game.Run(60), screen->TapAt({1, 1});
  EXPECT_TRUE(screen->IsShown("Event_Connect/alarm"));
  Tap("Event_Connect");
  EXPECT_EQ(screen->Label("Popup_Event_PlayTime/time"), "Next gift in 7m");
  TapBox(1);
  screen->Run(2);
  EXPECT_EQ(Rubies(), rubies + 50);
  EXPECT_TRUE(IsFetched(0));
  EXPECT_TRUE(IsFetched(1));
  EXPECT_FALSE(IsFetched(2));
  Clear();
  screen->Run(1);
  EXPECT_FALSE(screen->IsShown("Event_Connect/alarm"));
  Tap("Event_Connect");
  EXPECT_TRUE(IsFetched(1));
}

TEST_F(Gifts, StepsOfAllEventsHaveOneView) {
  EXPECT_EQ(GameEventModel::GetView("PlayTime1")->eventGroup(), "PlayTime");
  EXPECT_EQ(GameEventModel::GetView("Month28")->eventGroup(), "Month");
  EXPECT_FALSE(GameEventModel::GetView("Month29"));
}
