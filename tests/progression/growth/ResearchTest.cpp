/*
 * Checks research that is paid in flasks and takes time by the server clock, or is finished at
 * once for rubies. Tests move the clock and let the game run so that it notices what has ended.
 * Restarts in between show that the begin and end times come from the save. A stage decides
 * whether there is a second place.
 */
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "framework/time/DateTimeUtil.h"
#include "game/items/CurrencyModel.h"
#include "game/save/records/UserInfoStage.h"
#include "game/stats/StatusConnector.h"
#include "progression/growth/ResearchModel.h"
#include "tables/growth/DB_Research.h"
#include "tables/growth/DB_ResearchCommon.h"
#include "tables/layer/Tables.h"
#include "tests/game/SavedGame.h"

namespace {

using enum CurrencyType;

class Research : public testing::Test {
 protected:
  Research() {
    DateTimeUtil::SetServerTime(start);
    CurrencyModel::Add(Flask, 1000, "test");
    CurrencyModel::Add(Ruby, 1000, "test");
  }
  void Wait(double seconds) {
    // The clock moves first; the short run afterwards gives the game the chance to finish what is
    // due.
    DateTimeUtil::SetServerTime(DateTimeUtil::Now() + Duration::OfSeconds(seconds));
    game.Run(0.5);
  }
  void ReachStage(int64_t stage) {
    FindOrAddRecord(game.State().stages, "Normal")->highestStage = stage;
  }
  static int64_t Level(const char* research) { return ResearchModel::GetNowLevel(research); }
  // The constructor adds 1000 of each currency, so this holds if the game begins with none.
  static int64_t Spent(CurrencyType type) { return 1000 - CurrencyModel::GetCount(type); }

  // A game that starts goes by the device's clock at first, and must not find all finished.
  const Date start = DateTimeUtil::Now() + Duration::OfDays(1);
  // Level 1 of Might takes 60 seconds and 100 flasks, level 2 takes 90 seconds and 150 flasks.
  TableRows<DB_Research> researches{
      "name,levelupStatus,baseValue,levelupValueIncrease,levelMax,levelupCurrency,levelupBasicCost,"
      "levelupCostIncrease,basicTime,leveluptimeIncrease\n"
      "Might,AttackDamageIncrease,0,10,2,Flask,100,50,60,30\n"
      "Vigour,HealthPowerIncrease,0,10,9,Flask,100,50,600,30\n"
      "Calm,DefenceIncrease,0,10,9,Flask,100,50,60,30\n"};
  TableRows<DB_ResearchCommon> constants{
      "name,value\nSlotOpenStage,50\nResearchFastCompleteCostPerSecond,2\nResearchTimeMax,620\n"};
  SavedGame game;
};

}  // namespace

TEST_F(Research, TakesItsTimeAlsoWhileTheGameIsClosed) {
  const double before = StatusConnector::GetValue("AttackDamageIncrease");
  EXPECT_TRUE(ResearchModel::StartResearch("Might"));
  Wait(50);
  EXPECT_EQ(Level("Might"), 0);
  Wait(10);
  EXPECT_EQ(Level("Might"), 1);
  EXPECT_EQ(StatusConnector::GetValue("AttackDamageIncrease") - before, 10);

  EXPECT_TRUE(ResearchModel::StartResearch("Might"));
  EXPECT_EQ(Spent(Flask), 100 + 150);
  game.End();
  game.Start();
  // The second level began after 60 seconds and needs 90, so at ten minutes it is long over,
  // though the game was closed.
  DateTimeUtil::SetServerTime(start + Duration::OfMinutes(10));
  game.Run(0.5);
  EXPECT_EQ(Level("Might"), 2);
  EXPECT_EQ(StatusConnector::GetValue("AttackDamageIncrease") - before, 20);
}

TEST_F(Research, BegunWhileTheClockWasWrongLastsNoLongerThanItsFullTime) {
  DateTimeUtil::SetServerTime(start + Duration::OfDays(365));
  // Its end is now stored a year too late. Once the clock is right, that must shrink to the full
  // 600 seconds from now.
  EXPECT_TRUE(ResearchModel::StartResearch("Vigour"));
  DateTimeUtil::SetServerTime(start);
  game.Restart();
  DateTimeUtil::SetServerTime(start);
  ResearchModel::Set();
  EXPECT_EQ(ResearchModel::GetUpdateEndDate(0), start + Duration::OfSeconds(600));

  // Nor does it begin anew with every start of the game.
  game.Restart();
  DateTimeUtil::SetServerTime(start + Duration::OfSeconds(400));
  ResearchModel::Set();
  // 200 seconds are left. Counting the full time from now again would give 1000 instead of 600.
  EXPECT_EQ(ResearchModel::GetUpdateEndDate(0), start + Duration::OfSeconds(600));
  Wait(200);
  EXPECT_EQ(Level("Vigour"), 1);
}

TEST_F(Research, PaysForNothingThatCannotBeStudied) {
  ReachStage(50);
  EXPECT_TRUE(ResearchModel::StartResearch("Might"));
  EXPECT_FALSE(ResearchModel::StartResearch("Might")) << "it is under way";
  EXPECT_EQ(ResearchModel::GetNowResearchingCount(), 1);
  EXPECT_TRUE(ResearchModel::PurchaseResearch("Might"));
  // The first purchase finished the level under way; this one buys the whole second level, which
  // was not begun, and so takes flasks as well as rubies.
  EXPECT_TRUE(ResearchModel::PurchaseResearch("Might"));
  const int64_t flasks = Spent(Flask), rubies = Spent(Ruby);
  EXPECT_FALSE(ResearchModel::StartResearch("Might")) << "there is no further level";
  EXPECT_FALSE(ResearchModel::PurchaseResearch("Might"));
  EXPECT_EQ(Level("Might"), 2);
  EXPECT_EQ(Spent(Flask), flasks);
  EXPECT_EQ(Spent(Ruby), rubies);
}

TEST_F(Research, HasASecondPlaceFromAStageOnInTheOrderOfTheirBeginning) {
  const LogCapture quiet;
  EXPECT_TRUE(ResearchModel::StartResearch("Vigour"));
  EXPECT_FALSE(ResearchModel::StartResearch("Might"));
  ReachStage(50);
  // The second between the two beginnings gives them an order that can be told apart.
  Wait(1);
  EXPECT_TRUE(ResearchModel::StartResearch("Might"));
  EXPECT_FALSE(ResearchModel::StartResearch("Calm"));
  EXPECT_EQ(Spent(Flask), 200);

  // The saved records trade places, so the right order must come from the times of beginning. It
  // cannot come from the ends either, as Might ends first.
  std::swap(game.State().researches[0], game.State().researches[1]);
  for (int start = 0; start < 2; ++start) {
    ResearchModel::Set();
    EXPECT_EQ(ResearchModel::nowResearchs()[0]->identifier, "Vigour");
    EXPECT_EQ(ResearchModel::nowResearchs()[1]->identifier, "Might");
    game.Restart();
    // A restart goes back to the device's clock. At 20 seconds neither research is over, so both
    // must still be listed.
    DateTimeUtil::SetServerTime(this->start + Duration::OfSeconds(20));
  }
}

TEST_F(Research, IsFinishedAtOnceForTheSecondsThatAreLeft) {
  EXPECT_TRUE(ResearchModel::StartResearch("Vigour"));
  Wait(509.3);
  EXPECT_TRUE(ResearchModel::PurchaseResearch("Vigour"));
  // 600 - 509.3 leaves about 90 seconds at 2 rubies each; the margin allows for rounding and the
  // time the game ran.
  EXPECT_NEAR(Spent(Ruby), 2 * 90, 4);
  EXPECT_EQ(Spent(Flask), 100);
  EXPECT_EQ(ResearchModel::GetNowResearchingCount(), 0);
  EXPECT_EQ(Level("Vigour"), 1);

  const int64_t before = Spent(Ruby);
  // The next level would take 630 seconds, which the table caps at 620: 1240 rubies, more than are
  // left. The flasks must not be taken either.
  EXPECT_FALSE(ResearchModel::PurchaseResearch("Vigour")) << "all of its time, for 1240 rubies";
  EXPECT_EQ(Spent(Flask), 100);
  EXPECT_EQ(Spent(Ruby), before);
}
