#include <gtest/gtest.h>

#include "battle/stages/StageModel.h"
#include "framework/saved/UserInfoValueWithDate.h"
#include "game/fronts/PopupConnector.h"
#include "game/items/CurrencyModel.h"
#include "game/save/records/UserInfoPass.h"
#include "game/save/records/UserInfoStage.h"
#include "liveops/store/StagePassModel.h"
#include "liveops/store/StoreModel.h"
#include "tables/store/DB_StoreLock.h"
#include "tables/store/DB_StoreProduct.h"
#include "tables/store/DB_StoreRuby.h"
#include "tables/store/DB_StoreStagePass.h"
#include "tables/store/DB_StoreSurprise.h"
#include "tests/game/SavedGame.h"

namespace {

class Store : public testing::Test {
 protected:
  static int64_t Rubies() { return CurrencyModel::GetCount(CurrencyType::Ruby); }
  static bool Buy(const char* product) { return StoreModel::Purchase(product, {}); }
  // As if its order had been paid.
  static void Get(const char* product) { StoreModel::PurchaseSuccess(product, {}, "", false); }

  SavedGame game{"FieldTest"};
};

using enum PurchaseStatus;

}  // namespace

TEST_F(Store, SellsAsOftenAsThePeriodAllowsAndTakesWhatItCosts) {
  EXPECT_TRUE(Buy("daily_ruby_free"));
  EXPECT_EQ(Rubies(), 100);
  EXPECT_FALSE(Buy("daily_ruby_free"));
  EXPECT_EQ(StoreModel::CheckPurchase("daily_accessory"), LackCurrency);
  CurrencyModel::Add(CurrencyType::Ruby, 200, "");
  EXPECT_TRUE(Buy("daily_accessory"));
  EXPECT_EQ(Rubies(), 150);
  EXPECT_EQ(StoreModel::CalcRemainCount("daily_accessory"), 1);
  EXPECT_EQ(StoreModel::CheckPurchase("no_such_thing"), NoPurchasableProduct);
  game.PassDays(1);
  EXPECT_TRUE(Buy("daily_ruby_free"));

  const int64_t daily = *StoreModel::GetProductData("month_rubies")->production30Day().Find("Ruby");
  Get("month_rubies");
  const int64_t after = Rubies();
  game.PassDays(1);
  EXPECT_EQ(Rubies(), after + daily);
  EXPECT_EQ(StoreModel::CheckPurchase("month_rubies"), NoMorePurchase);
  for (int day = 0; day < 30; ++day) game.PassDays(1);
  EXPECT_EQ(Rubies(), after + 29 * daily);
  EXPECT_EQ(StoreModel::CheckPurchase("month_rubies"), Available);
}

TEST_F(Store, BeginsANewWeekAlsoForWhoeverPlayedThisMorning) {
  Get("week_small");
  Get("week_small");
  EXPECT_EQ(StoreModel::CheckPurchase("week_small"), NoMorePurchase);
  StoreModel::GetInfo("week_small")->Set(DateTimeUtil::Now() - Duration::OfDays(7), 2, "");
  game.SaveAs("Early");
  game.Restart();
  game.Run(0.2);
  EXPECT_EQ(StoreModel::CheckPurchase("week_small"), Available);
}

TEST_F(Store, GivesTheBonusOfAPackOfRubiesOnceAndMileageAlways) {
  const auto pack = StoreModel::GetItems("ruby_1")["Ruby"];
  Get("ruby_1");
  EXPECT_EQ(Rubies(), 2 * pack);
  Get("ruby_1");
  EXPECT_EQ(Rubies(), 3 * pack);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Mileage), 2 * 9);
}

TEST_F(Store, TellsWhatItSellsAndForHowMuch) {
  const TableRows<DB_StoreProduct> products(
      "name,categoryType,order,priceType,price,produceIDAos,resetProduct,enable\n"
      "second,Daily,2,Cash,99,pid_2,Day,true\n"
      "gone,Daily,1,Cash,99,pid_2,Day,false\n"
      "first,Daily,1,Mileage,40,,Day,true\n"
      "gift,None,0,Free,99,pid_gift,Day,true\n"
      "given,Weekly,0,Cash,0,pid_given,Week,true");
  const TableRows<DB_StoreRuby> rubies(
      "name,categoryType,priceType,price,produceIDAos\npack,Ruby,Cash,99,pid_1");
  const TableRows<DB_StoreSurprise> offers("name,priceType,price\noffer,Cash,99");
  const auto names = [](const auto& list) {
    std::string all;
    for (const auto& row : list) all += row->name() + " ";
    return all;
  };
  EXPECT_EQ(names(StoreModel::GetEnableList(CategoryType::Daily)), "first second ");
  EXPECT_EQ(names(StoreModel::GetList(CategoryType::Daily)), "second gone first ");
  EXPECT_EQ(names(StoreModel::GetList(CategoryType::Ruby)), "pack ");
  EXPECT_EQ(StoreModel::GetPidList(), (std::vector<std::string>{"pid_2", "pid_1"}));
  EXPECT_EQ(StoreModel::GetPrice("gift"), 0);
  EXPECT_EQ(StoreModel::GetPriceText("first"), "<sprite name=\"Mileage\"> 40");
  EXPECT_EQ(StoreModel::GetResetType("given"), ResetProductType::Week);
  EXPECT_EQ(StoreModel::GetResetType("gift"), ResetProductType::None);
  EXPECT_EQ(StoreModel::GetResetType("pack"), ResetProductType::None);
  EXPECT_EQ(StoreModel::GetResetType("offer"), ResetProductType::Limited);
}

TEST_F(Store, SellsChainsStepByStep) {
  const TableRows<DB_StoreLock> steps(
      "name,step,priceType,enable\nstep_1,1,Free,true\nstep_2,2,Free,true");
  EXPECT_EQ(StoreModel::CheckPurchase("step_2"), NeedPreviousPurchase);
  Get("step_1");
  EXPECT_EQ(StoreModel::CheckPurchase("step_1"), NoMorePurchase);
  EXPECT_EQ(StoreModel::CheckPurchase("step_2"), Available);
}

TEST_F(Store, OpensAnOfferAtItsStageAndForADay) {
  const auto reach = [](int64_t stage) { StageModel::SetHighStage(DungeonType::Normal, stage); };
  reach(24);
  EXPECT_EQ(StoreModel::BeginNextSurprise(), "");
  reach(25);
  EXPECT_FALSE(StoreModel::CanSurprise()) << "it begins when he comes home";
  EXPECT_TRUE(StoreModel::CanSurpurse()) << "but it is there";
  EXPECT_EQ(StoreModel::GetLatestSurpriseTime(), Date());
  EXPECT_EQ(StoreModel::BeginNextSurprise(), "surprise_stage25");
  EXPECT_EQ(StoreModel::BeginNextSurprise(), "");
  EXPECT_EQ(StoreModel::GetRunningSurprises(), std::vector<std::string>{"surprise_stage25"});
  EXPECT_EQ(StoreModel::GetLatestSurpriseTime(), StoreModel::GetNearestSurpriseTime());
  EXPECT_EQ(StoreModel::CheckPurchase("surprise_stage25"), Available);
  Get("surprise_stage25");
  EXPECT_EQ(StoreModel::CheckPurchase("surprise_stage25"), NoMorePurchase);
  EXPECT_FALSE(StoreModel::CanSurpurse());
  game.PassDays(1.001);
  EXPECT_FALSE(StoreModel::CanSurprise());
  EXPECT_EQ(StoreModel::CheckPurchase("surprise_stage25"), TimeOut);
}

TEST_F(Store, PaysTheFirstPurchaseDayByDay) {
  EXPECT_TRUE(StoreModel::IsOpenFirstPurchase());
  EXPECT_FALSE(StoreModel::CanFirstPurchaseReward());
  Buy("daily_ruby_free");
  EXPECT_FALSE(StoreModel::CanFirstPurchaseReward()) << "that was free";
  Get("ruby_1");
  EXPECT_EQ(StoreModel::GetFirstPurchaseReward().size(), 2u);
  EXPECT_FALSE(StoreModel::CanFirstPurchaseReward());
  game.PassDays(2);
  EXPECT_TRUE(StoreModel::GetFirstPurchaseReward().Contains("SkillGachaTicket"));
  EXPECT_TRUE(StoreModel::IsOpenFirstPurchase());
  game.PassDays(9);
  EXPECT_EQ(StoreModel::GetFirstPurchaseReward().size(), 4u) << "of all days that are left";
  EXPECT_FALSE(StoreModel::IsOpenFirstPurchase());
  DateTimeUtil::SetServerTime(DateTimeUtil::Now() - Duration::OfDays(5));
  Get("ruby_1");
  EXPECT_TRUE(StoreModel::GetFirstPurchaseReward().empty())
      << "a clock set back pays nothing twice";
}

TEST_F(Store, PassesPayOnTheWayAndMoreToWhoeverHasThem) {
  const auto step = StagePassModel::Get("Pass1_1");
  StageModel::SetHighStage(DungeonType::Normal, 11);
  EXPECT_TRUE(StagePassModel::CheckRewardGetEnableInAllChapter());
  EXPECT_EQ(StagePassModel::GetRewardAll("Pass1")["Ruby"], *step->freeProduction().Find("Ruby"));
  EXPECT_FALSE(StagePassModel::CheckRewardGetEnableInChapter(0));
  Get("pass_chapter1");
  EXPECT_TRUE(StagePassModel::CheckRewardGetEnableInChapter(0));
  EXPECT_EQ(StagePassModel::GetRewardAll("Pass1")["Ruby"],
            2 * *step->premiumProduction().Find("Ruby"));
  EXPECT_TRUE(StagePassModel::GetRewardAll("Pass1").empty());
  EXPECT_TRUE(StagePassModel::GetRewardFree("Pass1_3").empty()) << "not reached";
  EXPECT_EQ(StagePassModel::GetNowChapter(), 0);
}
