#include "framework/saved/UserInfoBigInteger.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "tables/items/CurrencyType.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/showroom/Page_Example.h"
#include "ui/kit/showroom/Popup_Example.h"

namespace {

class Showrooms : public ScreenTest {
 protected:
  Showrooms() { BeginGame(); }
};

TEST_F(Showrooms, TheExampleSellsWhatThePlayerPicks) {
  std::string bought;
  PopupConnector::Show<Popup_Example>()
      ->Set({"Weapon1", "Weapon12", "Weapon30"})
      .SetEvent([&](const PopupEventDataPtr& data, PopupEventType type) {
        EXPECT_EQ(type, PopupEventType::Purchase);
        bought = data->identifier;
      });
  game.Run(0.3);
  game.Tap("list/2");
  game.Tap("buy");
  EXPECT_EQ(bought, "") << "the player has too little gold";
  game.Tap("list/1");
  EXPECT_EQ(game.Label("price"), " 750");
  game.Tap("buy");
  EXPECT_EQ(bought, "Weapon12");
  EXPECT_FALSE(PopupConnector::IsOpen());
}

TEST_F(Showrooms, TheExamplePageRaisesWhatThePlayerCanPay) {
  const auto page = game.Show("Page_Example").Find<Page_Example>();
  std::string trained;
  page->_Show()._SetEvent([&](const BottomEventDataPtr& data, BottomEventType type) {
    EXPECT_EQ(type, BottomEventType::TrainingLevelUp);
    trained += data->value;
  });
  CurrencyModel::GetGold()->Set(0, "");
  page->_Refresh();
  game.Tap("train");
  EXPECT_EQ(trained, "");
  CurrencyModel::Add(CurrencyType::Gold, 100, "");
  game.Tap("train");
  EXPECT_EQ(trained, "Attack");
  page->_Hide();
  EXPECT_FALSE(game.IsShown("Page_Example"));
}

TEST_F(Showrooms, EveryPieceWorksWhereverThePlayerTaps) {
  game.Show("Showroom");
  game.Run(0.3);
  for (const char* button : {"askAlarm", "alert", "question", "reward", "example", "toast"}) {
    game.Tap(button);
    game.Run(0.5);
    PopupConnector::Hide();
    game.Run(0.5);
    EXPECT_FALSE(PopupConnector::IsOpen()) << button;
  }
  for (const char* tab : {"tabs[2]", "tabs[3]", "tabs[1]"}) {
    game.Tap(tab);
    game.Run(0.1);
  }
}

}  // namespace
