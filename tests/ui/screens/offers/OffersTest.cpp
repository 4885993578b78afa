#include <gtest/gtest.h>

#include "battle/stages/StageModel.h"
#include "engine/system/Device.h"
#include "engine/ui/ScrollList.h"
#include "framework/time/DateTimeUtil.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/root/GameManager.h"
#include "game/scenes/SceneLoader.h"
#include "liveops/store/StoreModel.h"
#include "server/database/SqliteStore.h"
#include "server/program/Operator.h"
#include "tests/game/NewPlayer.h"
#include "tests/game/server/OnlineGame.h"

namespace {

constexpr const char* offer = "Popup_LimitedSinglePackage";

class Offers : public testing::Test {
 protected:
  Offers() { NewPlayer::SkipNews(screen()); }

  void ComeHomeAfter(int64_t stage) {
    StageModel::SetHighStage(DungeonType::Normal, stage);
    ComeHome();
  }
  void ComeHome() {
    SceneLoader::LoadScene(SceneType::FieldTest);
    screen().Run(1);
  }
  bool IsShown(const char* name) { return screen().IsShown(name); }
  void Tap(const char* name) {
    screen().Tap(name);
    screen().Run(1);
  }
  // The sheet that asks whether he pays.
  void Pay() { Tap("Popup_Payment/buy"); }
  static int64_t Rubies() { return CurrencyModel::GetCount(CurrencyType::Ruby); }

  Driver& screen() { return game.Screen(); }
  SavedGame game{"FieldTest"};
};

}  // namespace

TEST_F(Offers, BeginOneADayWhenHeComesHomeAndLeaveWithTheirTime) {
  EXPECT_FALSE(IsShown("SurprisePackage/look"));
  ComeHomeAfter(25);
  ASSERT_TRUE(IsShown(offer));
  EXPECT_LT(Tandrel::GameManager::Instance().startRunStep, FieldSceneFlowState::End);
  screen().PressBack();
  NewPlayer::SkipNews(screen());
  EXPECT_EQ(Tandrel::GameManager::Instance().startRunStep, FieldSceneFlowState::End);
  EXPECT_TRUE(IsShown("SurprisePackage/look"));

  ComeHomeAfter(48);
  EXPECT_FALSE(IsShown(offer)) << "there was one today";
  NewPlayer::SkipNews(screen());
  // On the next day, before the first has ended.
  game.PassDays(0.99);
  ComeHome();
  ASSERT_TRUE(IsShown(offer));
  PopupConnector::HideAll();
  NewPlayer::SkipNews(screen());

  Tap("SurprisePackage/look");
  const auto list = screen().Find<ScrollList>("Popup_LimitedPackage/scroll");
  ASSERT_EQ(list->Count(), 2);
  game.PassDays(0.02);
  ASSERT_TRUE(IsShown("Popup_LimitedPackage"));
  EXPECT_EQ(list->Count(), 1);
  game.PassDays(1);
  EXPECT_FALSE(IsShown("Popup_LimitedPackage"));
  EXPECT_FALSE(IsShown("SurprisePackage/look"));
}

TEST_F(Offers, ShowWhatTheyBroughtAndAreGone) {
  StageModel::SetHighStage(DungeonType::Normal, 25);
  game.SaveAs("Buyer");
  game.Restart();
  screen().Run(1);
  ASSERT_TRUE(IsShown(offer)) << "the first thing he sees";
  const int64_t before = Rubies();
  Tap("Popup_LimitedSinglePackage/price");
  Pay();
  EXPECT_EQ(Rubies(), before + StoreModel::GetItems("surprise_stage25")["Ruby"]);
  EXPECT_TRUE(IsShown("Popup_Reward"));
  Tap("Popup_Reward/btnCancel");
  EXPECT_FALSE(IsShown(offer));
  EXPECT_FALSE(IsShown("SurprisePackage/look"));
}

TEST_F(Offers, TheFirstPurchaseBringsGiftsForAWeekAndThenItsButtonIsGone) {
  const auto open = [&] {
    Tap("MenuPanel/menuButton");
    Tap("FirstPurchase");
  };
  const auto fetch = [&] {
    Tap("Popup_Event_FirstPurchase/button");
    return IsShown("Popup_Reward");
  };
  open();
  EXPECT_FALSE(fetch()) << "he has bought nothing";
  StoreModel::PurchaseSuccess("ruby_1", {}, "", false);
  screen().Run(1);
  PopupConnector::HideAll();
  Tap("MenuPanel/menuButton");
  EXPECT_TRUE(IsShown("FirstPurchase/alarm"));
  Tap("FirstPurchase");
  const int64_t before = Rubies();
  EXPECT_TRUE(fetch());
  Tap("Popup_Reward/btnCancel");
  EXPECT_GT(Rubies(), before);
  EXPECT_TRUE(IsShown("Popup_Event_FirstPurchase/items[0]/complete"));
  EXPECT_FALSE(fetch()) << "that was all for today";
  game.PassDays(1);
  EXPECT_TRUE(fetch()) << "the popup has seen the new day";
  PopupConnector::HideAll();

  game.PassDays(4);
  open();
  EXPECT_TRUE(fetch());
  Tap("Popup_Reward/btnCancel");
  EXPECT_TRUE(IsShown("Popup_Event_FirstPurchase/items[5]/complete"));
  game.PassDays(1);
  EXPECT_TRUE(fetch());
  PopupConnector::HideAll();
  Tap("MenuPanel/menuButton");
  EXPECT_FALSE(IsShown("FirstPurchase"));
}

TEST(IAPPanel, SellsInTheVersionThatIsBeingChecked) {
  OnlineGame game(std::nullopt, "FieldTest");
  const auto showsFor = [&](const std::string& version) {
    SqliteStore store(game.File("server.db"));
    const std::vector<std::string> words{"configure", "Commercial_Version", version};
    Operator::Run(store, words, Date(2026, 12, 23, 12));
    game.Start();
    NewPlayer::SkipNews(game.Screen());
    return game.Screen().IsShown("IAP");
  };
  EXPECT_FALSE(showsFor(Device::AppVersion() + "1"));
  game.End();
  ASSERT_TRUE(showsFor(Device::AppVersion()));
  Driver& screen = game.Screen();
  for (const char* button : {"IAP", "Popup_IAP/scroll/0/buy", "Popup_Payment/buy"})
    screen.Tap(button), screen.Run(0.5);
  EXPECT_EQ(game.State().purchaseInfos.size(), 1u);
  EXPECT_TRUE(screen.IsShown("Popup_Reward"));
}
