/*
 * Checks trainings that are bought with gold and the growth tiers they fill. Each level bought in
 * a tier's three trainings is a point; points reach marks that pay rewards, and the full count
 * opens the next tier. Tests swap the tier table while the game runs, to play a player who has
 * finished everything when a tier is added or taken away.
 */
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "framework/saved/UserInfoBigInteger.h"
#include "framework/saved/UserInfoLong.h"
#include "game/items/CurrencyModel.h"
#include "game/stats/StatusConnector.h"
#include "progression/growth/GrowthModel.h"
#include "progression/growth/TrainingModel.h"
#include "tables/growth/DB_GrowthTier.h"
#include "tables/growth/DB_GrowthTraining.h"
#include "tables/layer/Tables.h"
#include "tests/game/SavedGame.h"

namespace {

using testing::Test;
using Reached = std::vector<std::string>;

// The marks stand at 2 and 3 points and pay 5 Ruby and 7 Dice.
constexpr const char* firstTier =
    "name,tier,status1,status2,status3,requirement1,reward1,requirement2,reward2,requirementView1,"
    "requirementView2,rewardStatusValue\n"
    "GrowthTier1,1,Attack1,Health1,Defence1,2,Ruby:5,3,Dice:7,2,3,\n";
// The marks of the second tier are again 2 and 3, but are shown as 14 and 15, because the 12
// points of the first are counted in.
const std::string bothTiers =
    std::string(firstTier) +
    "GrowthTier2,2,Attack2,Health2,Defence2,2,Ruby:5,3,Dice:7,14,15,AttackDamageIncrease:50\n";

// Two tiers: 100 gold for the first level of each training, a tenth more for each further one.
class Growing : public Test {
 protected:
  static void SetGold(const BigInteger& gold) { SavedGame::State().gold->Set(gold, "test"); }
  static int64_t Gold() { return CurrencyModel::GetCount(CurrencyType::Gold); }
  static int64_t Level(const char* training) { return TrainingModel::GetLevel(training); }

  TableRows<DB_GrowthTraining> trainings{
      "name,levelupStatus,currency,levelUpStatusValue,requirement,requirementValue,levelMax,"
      "priceStr,priceMultiplier,trainingType\n"
      "Attack1,AttackDamageIncrease,Gold,2,,0,4,100,1.1,Growth\n"
      "Health1,HealthPowerIncrease,Gold,5,,0,4,100,1.1,Growth\n"
      "Defence1,DefenceIncrease,Gold,1,,0,4,100,1.1,Growth\n"
      "Attack2,AttackDamageIncrease,Gold,3,,0,4,100,1.1,Growth\n"
      "Health2,HealthPowerIncrease,Gold,5,,0,1000,100,1.5,Growth\n"
      "Defence2,DefenceIncrease,Gold,1,StageClear,9,4,100,1.1,Growth\n"};
  TableRows<DB_GrowthTier> tiers{bothTiers};
  // Declared after the tables, so the game starts with these rows in place and ends before they
  // go.
  SavedGame game;
};

}  // namespace

TEST_F(Growing, EachLevelCostsMoreThanTheOneBeforeAndIsFelt) {
  EXPECT_EQ(TrainingModel::CalcRequirePrice("Attack1"), 100);
  EXPECT_EQ(TrainingModel::CalcRequirePrice("Attack1", 2), 121);
  // The second argument is the level to start from, the third how many to buy: 100 + 110 + 121 =
  // 331.
  EXPECT_EQ(TrainingModel::CalcRequirePrice("Attack1", 0, 3), 331);

  const double before = StatusConnector::GetValue("AttackDamageIncrease");
  SetGold(400);
  // Ten are asked for, but 400 gold covers three levels and leaves 69, less than the fourth costs.
  EXPECT_TRUE(TrainingModel::LevelUp("Attack1", 10)) << "as many as he can pay";
  EXPECT_EQ(Level("Attack1"), 3);
  EXPECT_EQ(Gold(), 400 - 331);
  EXPECT_EQ(StatusConnector::GetValue("AttackDamageIncrease") - before, 6);
  EXPECT_FALSE(TrainingModel::LevelUp("Attack1", 1));
  EXPECT_EQ(Gold(), 69);
  SetGold(10'000);
  EXPECT_TRUE(TrainingModel::LevelUp("Attack1", 10)) << "as many as there are";
  EXPECT_EQ(Level("Attack1"), 4);
  EXPECT_FALSE(TrainingModel::LevelUp("Attack1", 1));

  game.Restart();
  EXPECT_EQ(Level("Attack1"), 4);
  // Four levels of 2 each, so the restart must apply the saved levels to the stats once and not
  // twice.
  EXPECT_EQ(StatusConnector::GetValue("AttackDamageIncrease") - before, 8);
}

TEST_F(Growing, NoGoldBuysWhatIsLockedOrBeyondAllPrices) {
  SetGold(BigInteger::Pow10(60));
  // Defence2 waits for a stage, so the count is 0 no matter how much gold there is.
  EXPECT_EQ(TrainingModel::CalcLevelUpAvailableCount("Defence2", 1, false), 0);
  // 100 * 1.5^400 is about 10^72, far above the 10^60 gold in hand. The refusal must leave the
  // gold untouched.
  game.State().GetTraining("Health2")->value = 400;
  EXPECT_FALSE(TrainingModel::LevelUp("Health2", 1)) << "its price has left all numbers behind";
  EXPECT_EQ(game.State().gold->value, BigInteger::Pow10(60));
}

TEST_F(Growing, ALeapPaysEveryMarkOnceAndLeadsIntoTheNextTier) {
  SetGold(10'000);
  EXPECT_EQ(GrowthModel::LevelUp("Attack1", 1).reached, Reached());
  // The leap goes from 1 point to 4 and passes both marks at once, so both rewards come from this
  // one call.
  EXPECT_EQ(GrowthModel::LevelUp("Attack1", 3).reached, (Reached{"reward1", "reward2"}));
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), 5);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Dice), 7);
  EXPECT_EQ(GrowthModel::LevelUp("Health1", 4).reached, Reached());
  EXPECT_FALSE(GrowthModel::TierUp());

  const double before = StatusConnector::GetValue("AttackDamageIncrease");
  // The last 4 of 3 * 4 = 12 points. The tier's own 50 is added to the attack stat, while this
  // training raises defence, so the difference is the tier's alone.
  EXPECT_EQ(GrowthModel::LevelUp("Defence1", 4).reached, Reached{"tierup"});
  EXPECT_EQ(GrowthModel::nowTier(), 2);
  EXPECT_EQ(GrowthModel::GetNowPoint(), 0);
  EXPECT_EQ(GrowthModel::GetNowViewPoint(), 12) << "the scale runs on";
  EXPECT_EQ(StatusConnector::GetValue("AttackDamageIncrease") - before, 50);
  EXPECT_EQ(CurrencyModel::GetCount(CurrencyType::Ruby), 5);
}

TEST_F(Growing, WhoWasThroughWithTheLastTierGoesOnWhenANewOneComes) {
  DB_GrowthTier::Meta().Define(firstTier);
  SetGold(10'000);
  for (const char* training : {"Attack1", "Health1", "Defence1"}) GrowthModel::LevelUp(training, 4);
  EXPECT_TRUE(GrowthModel::IsMaxPoint());
  // All points are reached, but there is no tier to go to.
  EXPECT_FALSE(GrowthModel::IsTierUp());
  EXPECT_EQ(GrowthModel::GetNextStartPoint(), 12);

  DB_GrowthTier::Meta().Define(bothTiers);
  const int64_t gold = Gold();
  // Attack1 is already at its highest level, so this call buys nothing; it just moves the player
  // on, and the gold must stay as it was.
  EXPECT_EQ(GrowthModel::LevelUp("Attack1", 1).reached, Reached{"tierup"});
  EXPECT_EQ(Gold(), gold);

  DB_GrowthTier::Meta().Define(firstTier);
  // The save says tier 2, which the table lacks now, so the data falls back to the tier that
  // exists.
  EXPECT_EQ(GrowthModel::GetNowData()->name(), "GrowthTier1") << "the second is no more";
}

TEST_F(Growing, ANewTierIsOpenToWhoeverWasThroughWithTheOthers) {
  DB_GrowthTier::Meta().Define(firstTier);
  SetGold(10'000);
  for (const char* training : {"Attack1", "Health1", "Defence1"}) GrowthModel::LevelUp(training, 4);
  DB_GrowthTier::Meta().Define(bothTiers);
  game.Restart();
  // The tier changes after the restart without any call to LevelUp, which the finished trainings
  // could not offer.
  game.Run(0.1);
  EXPECT_EQ(GrowthModel::nowTier(), 2) << "no card of the first could still be tapped";
}
