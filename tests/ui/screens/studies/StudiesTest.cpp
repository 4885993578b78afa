#include <gtest/gtest.h>

#include "framework/saved/UserInfoBigInteger.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "progression/growth/ResearchModel.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/treasures/DB_Treasure.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Everything.h"

namespace {

// Research, treasures and boxes, by the taps of a player to whom all is open.
class Studies : public testing::Test {
 protected:
  Studies() {
    Everything::Open();
    screen->Run(1);
    while (PopupConnector::IsOpen()) PopupConnector::HideAll(), screen->Run(0.5);
  }
  void OpenPage(int menuTab, int tab) {
    screen->Tap("tabPanel/tabs[" + std::to_string(menuTab) + "]");
    screen->Run(0.5);
    screen->Tap("panel/tabs[" + std::to_string(tab) + "]");
    screen->Run(0.5);
  }
  void Tap(const char* what) { screen->Tap(what), screen->Run(0.4); }

  SavedGame game{"FieldTest"};
  Driver* screen = &game.Screen();
};

}  // namespace

TEST_F(Studies, ResearchTakesItsTimeUnlessRubiesEndIt) {
  CurrencyModel::Add(CurrencyType::Flask, 100, "test");
  OpenPage(1, 1);
  Tap("scroll/0/button");
  EXPECT_TRUE(screen->IsShown("boxes[0]/enable"));
  EXPECT_EQ(ResearchModel::GetNowLevel("Research1"), 0) << "not yet";
  const int64_t rubies = CurrencyModel::GetCount(CurrencyType::Ruby);
  Tap("boxes[0]");
  Tap("Popup_StudyComplete/finish");
  EXPECT_EQ(ResearchModel::GetNowLevel("Research1"), 1);
  EXPECT_LT(CurrencyModel::GetCount(CurrencyType::Ruby), rubies);
}

TEST_F(Studies, DrawnTreasuresAreShownAndWorn) {
  CurrencyModel::Add(CurrencyType::TreasureCoin, 1'000'000, "test");
  OpenPage(1, 2);
  Tap("gachaButtons[0]");
  ASSERT_TRUE(screen->IsShown("Popup_TreasureGacha"));
  screen->Run(3);
  screen->PressBack();
  screen->Run(0.5);
  int owned = 0;
  for (int group = 1; group <= 6; ++group)
    for (const auto& treasure : TreasureModel::GetList(group))
      owned += InventoryModel::isOwn(treasure->name());
  EXPECT_GE(owned, 1);
}

TEST_F(Studies, ABoxIsUsedUpAndShowsWhatWasInIt) {
  InventoryModel::AddInventoryItem("GoldBox1", 2, "test");
  OpenPage(0, 3);
  Tap("Page_Veldan_Consumables/scroll/0");
  const BigInteger gold = CurrencyModel::GetGold()->value;
  Tap("Popup_Consumable/use");
  EXPECT_EQ(InventoryModel::GetMyItemCount("GoldBox1"), 1);
  EXPECT_GT(CurrencyModel::GetGold()->value, gold);
  EXPECT_TRUE(screen->IsShown("Popup_ConsumableResult"));
}
