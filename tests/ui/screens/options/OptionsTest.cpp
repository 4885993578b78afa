#include <gtest/gtest.h>

#include "framework/saved/UserInfoString.h"
#include "framework/sound/SoundManager.h"
#include "game/items/CurrencyModel.h"
#include "game/settings/GameSetting.h"
#include "progression/gear/EquipmentModel.h"
#include "tests/game/server/OnlineGame.h"
#include "tests/play/Everything.h"
#include "ui/hud/NavigationEvent.h"
#include "ui/kit/popup/PopupConnector.h"

namespace {

class Options : public testing::Test {
 protected:
  Options() {
    Everything::Open();
    screen->Run(1);
    while (PopupConnector::IsOpen()) PopupConnector::HideAll(), screen->Run(0.5);
  }
  void Open(NavigationEventType type) {
    NavigationEvent(nullptr, type, {});
    screen->Run(0.5);
  }
  void Tap(const char* what) { screen->Tap(what), screen->Run(0.4); }

  OnlineGame game{"FieldTest"};
  Driver* screen = &game.Screen();
};

}  // namespace

TEST_F(Options, SwitchesStayAsThePlayerLeftThem) {
  Open(NavigationEventType::OptionPopupOpen);
  Tap("Popup_Option/items[0]");
  EXPECT_TRUE(SoundManager::Instance().IsBgmMuted());
  EXPECT_TRUE(screen->IsShown("Popup_Option/items[0]/offButton"));
  game.Restart();
  EXPECT_TRUE(SoundManager::Instance().IsBgmMuted());
}

TEST_F(Options, TheFirstNameIsFreeAndTheNextIsPaidOnce) {
  Open(NavigationEventType::OptionPopupOpen);
  const int64_t rubies = CurrencyModel::GetCount(CurrencyType::Ruby);
  const auto rename = [&](const char* name) {
    Tap("rename");
    Tap("Popup_ChangeNickname/input");
    screen->Type(name);
    Tap("change");
  };
  rename("Pip_the_Owl");
  EXPECT_TRUE(screen->IsShown("Popup_ChangeNickname")) << "it may be tried again";
  PopupConnector::Hide();
  screen->Run(0.5);
  rename("Pippa");
  EXPECT_EQ(SavedGame::State().userName->Value(), "Pippa");
  EXPECT_FALSE(screen->IsShown("Popup_ChangeNickname"));
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), rubies);
  rename("Pippa2");
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), rubies - 500);
}

TEST_F(Options, TheProfileTakesThePictureOfAnOwnedCostume) {
  Open(NavigationEventType::ProfilePopupOpen);
  EXPECT_TRUE(screen->IsShown("scroll/1/lock"));
  Tap("scroll/1");
  Tap("scroll/0");
  Tap("confirm");
  EXPECT_EQ(EquipmentModel::GetNowEquip(EquippedType::ProfileIcon), "ProfileIcon1");
  EXPECT_FALSE(screen->IsShown("Popup_ProfileInfo"));
}
