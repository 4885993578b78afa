#include <gtest/gtest.h>

#include <numeric>
#include <random>

#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "game/stats/StatusConnector.h"
#include "tests/game/SavedGame.h"

namespace {

class StatHub : public testing::Test {
 protected:
  static Tandrel::StatusInfo& Stat(std::string_view name) {
    return *StatusConnector::Instance()->statusMap.Get(name);
  }
  static double Value(std::string_view name) { return StatusConnector::GetValue(name); }

  SavedGame game;
};

}  // namespace

TEST_F(StatHub, WhatASourceGivesRunsUpToTheStatsThatBattlesRead) {
  const double increase = Value("AttackDamageIncrease"), health = Value("HealthPower");
  const double multiplier = Value("AttackDamageMultiplier");
  Stat("AttackDamageIncreaseEquipmentOwn").SetStatusItem("Weapon1", 90);
  Stat("AttackDamageMultiplier").SetStatusItem("Training", 0.5);
  EXPECT_DOUBLE_EQ(Value("AttackDamage"), (increase + 90) * (multiplier + 0.5));
  EXPECT_EQ(StatusConnector::GetValue(FinalStatusType::AttackDamage), Value("AttackDamage"));
  EXPECT_EQ(Value("HealthPower"), health);
}

TEST_F(StatHub, WhatIsBeyondACapGoesToAnotherStatAndNothingDoesAtTheStart) {
  const double damage = Value("CriticalDamageIncrease");
  EXPECT_EQ(damage, Stat("CriticalDamageIncrease").defaultValue);
  EXPECT_EQ(Value("HealthPowerMultiplier"), Stat("HealthPowerMultiplier").defaultValue);
  Stat("CriticalRateIncrease").SetStatusItem("Ring1", 1.25);
  EXPECT_EQ(Value("CriticalRate"), 1);
  EXPECT_DOUBLE_EQ(Value("CriticalDamageIncrease"), damage + 1.25 + 0.05 - 1);
}

TEST_F(StatHub, AnElementAddsUpBeforeItIsMultiplied) {
  Stat("AllElementAttackDamage").SetStatusItem("test", 10);
  Stat("WaterElementAttackDamage").SetStatusItem("test", 5);
  Stat("WaterElementAttackDamageMultiplier").SetStatusItem("test", 0.2);
  Stat("ElectricElementAttackDamage").SetStatusItem("test", 7);
  EXPECT_DOUBLE_EQ(StatusConnector::GetElementAttackPower(AttributeType::Water), 18);
  EXPECT_DOUBLE_EQ(StatusConnector::GetElementAttackPower(AttributeType::Electric), 17);
  EXPECT_EQ(StatusConnector::GetElementAttackPower(AttributeType::Nature), 0);
  EXPECT_EQ(StatusConnector::GetElementAttackPower(AttributeType::Neutral), 0);
}

TEST_F(StatHub, DevelopersCanPutTheirOwnValueInPlaceOfAStat) {
  auto& rate = Stat("CriticalRate");
  rate.isCheat = true;
  rate.cheatValue = 50;
  EXPECT_EQ(Value("CriticalRate"), 50);
  EXPECT_EQ(rate.value, 1) << "what it feeds still gets the cap";
}

TEST_F(StatHub, ElementsAreShownWithWhatAllElementsGain) {
  Stat("AllElementResistance").SetStatusItem("test", 2);
  Stat("FireElementResistance").SetStatusItem("test", 3);
  EXPECT_EQ(Stat("FireElementResistance").GetValueString(), "5");
}

// Sums of fractions depend on their order: whoever comes back gets his items in another one.
TEST_F(StatHub, TheSameItemsGiveTheSameStatsToTheLastDigitInWhateverOrderTheyCame) {
  std::vector<int> items(60);
  std::iota(items.begin(), items.end(), 0);
  std::mt19937 random(1);
  const auto give = [&] {
    std::shuffle(items.begin(), items.end(), random);
    Stat("AttackDamageMultiplier").RemoveItems();
    for (const int item : items)
      Stat("AttackDamageMultiplier")
          .SetStatusItem("item" + std::to_string(item), 0.1 + item * 0.013);
    return Value("AttackDamageMultiplier");
  };
  const double first = give();
  for (int i = 0; i < 20; ++i) EXPECT_EQ(give(), first);
}

TEST_F(StatHub, ContentSaysWhichOfTheTwoClassesOfStatsItMeans) {
  Assets::Define("data", "Ours", "<Tandrel::StatusInfo isCheat='true' cheatValue='5'/>");
  EXPECT_EQ(DataAsset::Load<Tandrel::StatusInfo>("Ours")->cheatValue, 5);
  Assets::Define("data", "Either", "<StatusInfo/>");
  const LogCapture log;
  EXPECT_FALSE(DataAsset::Load<Orvik::StatusInfo>("Either"));
  EXPECT_TRUE(log.Has(LogLevel::Error, "StatusInfo, or several are"));
}
