#include <gtest/gtest.h>

#include <set>

#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Box.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/fronts/BottomConnector.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/root/GameConfig.h"
#include "liveops/store/PocketStore.h"
#include "liveops/store/StoreModel.h"
#include "tables/common/E_Limitation.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"
#include "ui/hud/menu/BottomMenu.h"
#include "ui/kit/popup/BasePopup.h"
#include "ui/screens/payment/Popup_Cancellation.h"

namespace {

// The player before the store, with nothing in his purse.
class StorePage : public testing::Test {
 protected:
  StorePage() {
    game.Start();
    Everything::Open();
    screen = &game.Screen();
    screen->Run(1);
    while (PopupConnector::IsOpen()) PopupConnector::HideAll(), screen->Run(0.5);
    for (const auto currency : {CurrencyType::Ruby, CurrencyType::Mileage})
      CurrencyModel::Get(currency)->value = 0;
  }
  void Open(int tab) {
    BottomConnector::Select(4, tab);
    screen->Run(0.3);
  }
  void Tap(const char* name) {
    screen->Tap(name);
    screen->Run(0.4);
  }
  std::string Price(const std::string& product) { return screen->Label(product + "/price/price"); }
  static int64_t Rubies() { return CurrencyModel::GetCount(CurrencyType::Ruby); }

  SavedGame game{std::nullopt, "FieldTest"};
  Driver* screen = nullptr;
};

constexpr int packs = 1, daily = 2, premium = 4;

}  // namespace

TEST_F(StorePage, WhatIsFreeCallsUntilItIsTakenAndComesBackTheNextDay) {
  Open(daily);
  EXPECT_EQ(Price("daily_ruby_free"), "Free");
  EXPECT_TRUE(screen->IsShown("daily_ruby_free/alarm"));
  Tap("daily_ruby_free/price");
  EXPECT_EQ(Rubies(), 100);
  EXPECT_TRUE(screen->IsShown("Popup_Reward"));
  Tap("Popup_Reward/btnCancel");
  EXPECT_EQ(Price("daily_ruby_free"), "Sold out");
  EXPECT_FALSE(screen->IsShown("daily_ruby_free/alarm"));
  game.PassDays(1);
  EXPECT_EQ(Price("daily_ruby_free"), "Free") << "the page has seen the new day";
}

TEST_F(StorePage, PricesStayWhileHeOnlyLacksTheMoney) {
  Open(daily);
  EXPECT_NE(Price("daily_accessory").find("150"), std::string::npos);
  EXPECT_FALSE(screen->IsShown("daily_accessory/soldOut"));
  Tap("daily_accessory/price");
  EXPECT_FALSE(PopupConnector::IsOpen());
  CurrencyModel::Add(CurrencyType::Ruby, 1000, "");
  for (int time = 0; time < 2; ++time) Tap("daily_accessory/price"), Tap("Popup_Reward/btnCancel");
  EXPECT_EQ(Rubies(), 700);
  EXPECT_EQ(Price("daily_accessory"), "Sold out");
  Open(premium);
  EXPECT_NE(Price("mile_rubies").find("40"), std::string::npos);
}

TEST_F(StorePage, TwoQuickTapsBuyOne) {
  const auto tapTwice = [&](const std::string& price) {
    const Vec2 place = screen->PlaceOf(price);
    screen->TapAt(place);
    screen->QuickTapAt(place);
    screen->Run(0.4);
    Tap("Popup_Reward/btnCancel");
    EXPECT_FALSE(PopupConnector::IsOpen());
  };
  Open(daily);
  CurrencyModel::Add(CurrencyType::Ruby, 1000, "");
  tapTwice("daily_gold/price");
  EXPECT_EQ(Rubies(), 900);
  tapTwice("daily_gold/price");
  EXPECT_EQ(Rubies(), 800) << "another, when he means it";
  Open(premium);
  CurrencyModel::Add(CurrencyType::Mileage, 1000, "");
  tapTwice("mile_rubies/price");
  EXPECT_EQ(StoreModel::GetPurchaseCount("mile_rubies"), 1);
}

TEST_F(StorePage, OpensAtTheShelfThatSomebodyNames) {
  const auto isSeen = [&](const char* product) {
    const Rect page = Box::Of(screen->Find("Page_Store_IAP/panel")).ScreenArea();
    const Rect card = Box::Of(screen->Find(product)).ScreenArea();
    return page.Cut(card).Size() == card.Size();
  };
  BottomConnector::Focusing(BottomFocusType::CostumeShop);
  screen->Run(0.3);
  EXPECT_TRUE(isSeen("costume_baker"));
  for (const char* atAnEdge : {"costume_baker/info", "costume_winter/info"}) {
    Tap(atAnEdge);
    EXPECT_TRUE(isSeen("tooltip"));
    Tap("tooltipScreen");
  }
  BottomConnector::Focusing(BottomFocusType::RubyShop);
  screen->Run(0.3);
  EXPECT_TRUE(isSeen("ruby_1"));
  EXPECT_FALSE(isSeen("daily_ruby_free"));
  EXPECT_TRUE(screen->IsShown("ruby_1/bonus"));
}

TEST_F(StorePage, AClosedDrawShowsNothingButWhenItOpens) {
  const auto& gate = RequirementSystemSO::Instance()->limitationMap[E_Limitation::GachaSkill];
  for (const auto state : {LimitationState::NotIncluded, LimitationState::Open}) {
    gate->state = state;
    Open(0);
    const std::string card = "Page_Store_Gacha/items[1]/";
    const bool isOpen = state == LimitationState::Open;
    for (const char* name : {"level", "exp", "info", "adButton", "ten", "thirtyFive"})
      EXPECT_EQ(screen->IsShown(card + name), isOpen) << name;
    EXPECT_EQ(screen->IsShown(card + "lockObj"), !isOpen);
    Open(packs);
  }
}

TEST_F(StorePage, EachPackOfRubiesHasAPictureOfItsOwn) {
  Open(daily);
  std::set<const Sprite*> pictures;
  for (const char* pack : {"ruby_1", "ruby_2", "ruby_3", "ruby_4", "ruby_5", "ruby_6"})
    pictures.insert(&*screen->Find<Image>(std::string(pack) + "/items/icon/icon")->sprite);
  EXPECT_EQ(pictures.size(), 6u);
}

TEST_F(StorePage, TheSheetEndsInOneChoiceHoweverItIsClosed) {
  Open(packs);
  const std::vector<std::function<void()>> ways{
      [&] { Tap("cancel"); }, [&] { screen->PressBack(); }, [] { PopupConnector::HideAll(); }};
  for (const auto& close : ways) {
    Tap("start_pack/price");
    ASSERT_TRUE(screen->IsShown("Popup_Payment"));
    close();
    screen->Run(0.5);
    EXPECT_EQ(Rubies(), 0);
  }
  Tap("start_pack/price");
  EXPECT_FALSE(screen->IsShown("refuse")) << "that is for developers";
  Tap("Popup_Payment/buy");
  EXPECT_EQ(Rubies(), StoreModel::GetItems("start_pack")["Ruby"]);
  EXPECT_TRUE(screen->IsShown("Popup_Reward"));
  EXPECT_FALSE(screen->IsShown("start_pack")) << "there was only one";
}

TEST_F(StorePage, AFaultOfWhoeverSellsDoesNotHaveHimGetItTwice) {
  const LogCapture quiet;
  StoreModel::Purchase("start_pack", [] { throw std::runtime_error("the screen is gone"); });
  screen->Run(0.4);
  Tap("Popup_Payment/buy");
  EXPECT_EQ(game.State().receivedOrders.size(), 1u);
  EXPECT_TRUE(screen->IsShown("Popup_Reward"));
  EXPECT_TRUE(game.PlayUntil([&] {
    return game.Text("orders.json").find("start_pack") == std::string::npos;
  })) << "it is finished";
}

TEST_F(StorePage, PocketMoneyEndsAndDevelopersTryAllAnswers) {
  GameConfig::Instance()->isDevBuild = true;
  Open(packs);
  Tap("start_pack/price");
  Tap("refuse");
  EXPECT_EQ(Rubies(), 0);
  Tap("start_pack/price");
  Tap("payLater");
  EXPECT_EQ(Price("start_pack"), "On its way");
  game.Run(61);
  const int64_t once = StoreModel::GetItems("start_pack")["Ruby"];
  EXPECT_EQ(Rubies(), once);
  Tap("Popup_Reward/btnCancel");

  Tap("hunter_pack/price");
  Tap("payTwice");
  EXPECT_EQ(Rubies(), once + StoreModel::GetItems("hunter_pack")["Ruby"]);
  Tap("Popup_Reward/btnCancel");
  EXPECT_FALSE(PopupConnector::IsOpen());

  Open(3);
  Tap("special_adremove/price");
  EXPECT_NE(screen->Label("Popup_Payment/info").find("$8.02"), std::string::npos);
  Tap("Popup_Payment/buy");
  Tap("Popup_Payment/cancel");
  EXPECT_FALSE(StoreModel::IsAdRemoved());
  Tap("apecial_adbuff/price");
  Tap("Popup_Payment/buy");
  EXPECT_EQ(Price("apecial_adbuff"), "Yours");
  EXPECT_TRUE(StoreModel::IsBuffAdRemoved());
}

TEST_F(StorePage, WhatComesLateIsShownOneByOneAndOverNothingElse) {
  const auto arrive = [](const char* product) {
    StoreModel::PurchaseSuccess(product, {}, "", true);
  };
  Open(daily);
  BottomConnector::controller->OnEvent(nullptr, BottomEventType::Cancellation);
  arrive("ruby_1");
  arrive("surprise_stage25");
  screen->Run(0.5);
  EXPECT_FALSE(screen->IsShown("Popup_Reward"));
  Tap("Popup_Cancellation/confirm");
  for (int shown = 0; shown < 2; ++shown) {
    EXPECT_TRUE(screen->IsShown("Popup_Reward")) << shown;
    Tap("Popup_Reward/btnCancel");
  }
  EXPECT_FALSE(PopupConnector::IsOpen());
}

TEST_F(StorePage, SomePopupsFoldBeforeTheyAreGone) {
  int gone = 0;
  const auto open = [&] {
    const auto popup = PopupConnector::Show<Popup_Cancellation>();
    popup->WhenHidden([&] { ++gone; });
    return popup;
  };
  open();
  screen->Run(0.5);
  for (int tap = 0; tap < 2; ++tap) open()->OnClickClose();
  EXPECT_EQ(gone, 0);
  open();
  screen->Run(0.5);
  EXPECT_EQ(gone, 0) << "opened anew, it stays";
  for (int tap = 0; tap < 2; ++tap) PopupConnector::GetNowPopup().As<BasePopup>()->OnClickClose();
  screen->Run(0.5);
  EXPECT_EQ(gone, 1);
  EXPECT_FALSE(PopupConnector::IsOpen());
}

TEST_F(StorePage, APurseOffersWhatTheStoreHasOfACurrency) {
  Tap("menuButton");
  Tap("Items[3]");
  for (int row = 0; !screen->IsShown("Popup_CurrencyInfo/package"); ++row) {
    if (PopupConnector::GetNowPopup()->Owner().Name() == "Popup_CurrencyInfo") screen->PressBack();
    screen->Run(0.4);
    Tap(("Popup_Currency/scroll/" + std::to_string(row)).c_str());
  }
  Tap("Popup_CurrencyInfo/package/price");
  Tap("Popup_Payment/buy");
  ASSERT_EQ(game.State().purchaseInfos.size(), 1u);
  EXPECT_TRUE(game.State().purchaseInfos[0]->identifier.starts_with("pack_"));
  EXPECT_TRUE(screen->IsShown("Popup_Reward"));
}
