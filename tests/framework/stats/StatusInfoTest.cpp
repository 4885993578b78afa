/*
 * Checks how a stat works out its value from named contributions, and how changes travel from one
 * stat to the next. MakeStat builds a stat of a given kind; tests then set items, link stats or
 * add timed buffs and read the value. Buffs need the Driver, since they end as its clock runs. The
 * last test uses the game's own stat type, which hands on what exceeds its cap.
 */
#include <gtest/gtest.h>

#include "engine/driver/Driver.h"
#include "framework/stats/StatusInfo.h"
#include "framework/time/DateTimeUtil.h"
#include "game/stats/StatusInfo.h"

using Kind = Orvik::StatusCalculationType;

namespace {

class Stats : public testing::Test {
 protected:
  template <class Stat = Orvik::StatusInfo>
  static std::shared_ptr<Stat> MakeStat(const std::string& name, Kind kind, double value = 0) {
    auto stat = Make<Stat>();
    stat->SetName(name);
    stat->calculationType = kind;
    // Nothing is calculated yet, so value is set along with defaultValue to give the stat a
    // consistent start.
    stat->defaultValue = stat->value = value;
    return stat;
  }
  // Buffs end at an absolute moment in UTC ticks, not after a duration.
  static int64_t TicksIn(double seconds) {
    return (DateTimeUtil::Now() + Duration::OfSeconds(seconds)).UtcTicks();
  }

  Driver game;
};

}  // namespace

TEST_F(Stats, CombineWhatTheirSourcesGiveByTheirKind) {
  // Multiplier and divider pass over zeros: 1 * 2 * 3 = 6 and 12 / 3 = 4. Set takes the first
  // item, and average leaves the default out unless there are no items. None keeps the default,
  // while custom gives 0 for a name without a formula.
  const struct {
    Kind kind;
    double defaultValue;
    std::vector<double> items;
    double expected;
  } cases[] = {{Kind::adder, 1, {2, 3}, 6},
               {Kind::subtractor, 10, {2, 3}, 5},
               {Kind::multiplier, 1, {2, 0, 3}, 6},
               {Kind::divider, 12, {3, 0}, 4},
               {Kind::set, 1, {7, 9}, 7},
               {Kind::set, 1, {}, 1},
               {Kind::average, 5, {2, 4}, 3},
               {Kind::average, 5, {}, 5},
               {Kind::None, 5, {2}, 5},
               {Kind::custom, 5, {2}, 0}};
  for (const auto& one : cases) {
    const auto stat = MakeStat("Stat", one.kind, one.defaultValue);
    for (size_t i = 0; i < one.items.size(); ++i)
      stat->SetStatusItem("source" + std::to_string(i), one.items[i]);
    EXPECT_DOUBLE_EQ(stat->GetCalculateValue(), one.expected) << EnumName(one.kind);
  }
}

TEST_F(Stats, RecalculateOnlyWhenSomethingChanged) {
  const auto stat = MakeStat("Stat", Kind::adder);
  int changes = 0;
  stat->onValueChanged += [&] { ++changes; };
  stat->SetStatusItem("sword", 5);
  stat->SetStatusItem("sword", 5);
  stat->SetStatusItem("ring", 0);
  // Setting the same 5 again and adding a ring worth 0 leave the result as it was, so only the
  // first call tells the listeners.
  EXPECT_EQ(changes, 1);
  EXPECT_FALSE(stat->RemoveStatusItem("shield"));
  EXPECT_TRUE(stat->RemoveStatusItem("sword"));
  EXPECT_EQ(changes, 2);
  EXPECT_EQ(stat->value, 0);
}

TEST_F(Stats, AChangeRunsOnAlongTheStatsItFeeds) {
  const auto sword = MakeStat("Sword", Kind::adder), attack = MakeStat("AttackDamage", Kind::adder),
             total = MakeStat("TotalDamage", Kind::custom),
             speed = MakeStat("AttackSpeed", Kind::adder, 2);
  sword->affectingStatus = attack.get();
  attack->affectingStatus = total.get();
  total->AddAffectedStatus(attack.get());
  total->AddAffectedStatus(speed.get());
  total->AddAffectedStatus(speed.get());
  EXPECT_EQ(total->affectedStatus.size(), 2u);
  sword->SetStatusItem("Weapon1", 100);
  // Setting the sword alone updates attack and then total. Attack gives 100 and speed 2, and the
  // remaining factors 2 and 1 bring it to 400.
  EXPECT_DOUBLE_EQ(total->value, 100 * 2 * (1 + 1) * 1);
}

TEST_F(Stats, ABuffEndsAtItsTimeAndItsEndMayWorkTheStatOutAgain) {
  const auto stat = MakeStat("Stat", Kind::adder, 1);
  int ends = 0;
  const Callback<void()> end = [&] {
    ++ends;
    stat->Calculate();
  };
  stat->SetStatusTimeBuff("ad", 10, TicksIn(5), end);
  stat->SetStatusTimeBuff("ad", 20, TicksIn(10), end);
  // The second buff replaces the first of the same name: 1 + 20, not 1 + 10 + 20.
  EXPECT_EQ(stat->value, 21);
  game.Run(9);
  EXPECT_EQ(stat->value, 21);
  EXPECT_EQ(ends, 1) << "the replaced buff's own end still comes";
  game.Run(2);
  EXPECT_EQ(stat->value, 1) << "without anybody asking";
  EXPECT_GE(ends, 2);
}

TEST_F(Stats, SomeContributionsCountForSomeAttacksOnly) {
  const auto attack = MakeStat("AttackDamageIncrease", Kind::adder);
  attack->SetStatusItem("sword", 1);
  attack->SetStatusItem("ElementAttackDamage", 10);
  attack->SetStatusItem("NormalMonsterAttackDamage", 100);
  attack->SetStatusItem("BossMonsterAttackDamage", 1000);
  EXPECT_EQ(attack->GetCalculateAttackValue("Fire", false), 111);
  // Fire against a normal monster counts 1 + 10 + 100. Neutral leaves out the elemental 10, and a
  // boss takes the 1000 in place of the 100.
  EXPECT_EQ(attack->GetCalculateAttackValue("Neutral", true), 1001);
  const auto element = MakeStat("ElementAttackDamage", Kind::multiplier, 1);
  element->SetStatusItem("FireElementAttackDamageMultiplier", 2);
  element->SetStatusItem("WaterElementAttackDamageMultiplier", 3);
  element->SetStatusItem("ElementAttackDamageIncrease", 5);
  element->SetStatusItem("sword", 7);
  EXPECT_EQ(element->GetCalculateAttackValue("Fire", false), 10);
  // Fire gives 1 * 2 * 5 = 10. Nature has no multiplier of its own and gets not even the general
  // 5; the sword's 7 counts for neither.
  EXPECT_EQ(element->GetCalculateAttackValue("Nature", false), 1);
}

TEST_F(Stats, WhatGoesBeyondTheCapGoesToAnotherStat) {
  const auto rate = MakeStat<Tandrel::StatusInfo>("CriticalRate", Kind::adder);
  const auto damage = MakeStat<Tandrel::StatusInfo>("CriticalDamage", Kind::adder, 1);
  rate->maxValue = 100;
  rate->exchangeRatio = 0.5;
  rate->exchangeStatus = damage.get();
  // Whoever hears of the excess already finds the cap.
  double heard = 0;
  damage->onValueChanged += [&] { heard = rate->value; };
  rate->SetStatusItem("ring", 140);
  EXPECT_EQ(rate->value, 100);
  // The 40 above the cap are exchanged at 0.5, and the 20 are added to the default of 1.
  EXPECT_EQ(damage->value, 21);
  EXPECT_EQ(heard, 100);
  rate->SetStatusItem("ring", 90);
  EXPECT_EQ(rate->value, 90);
  EXPECT_FALSE(rate->isOverMaxValue);
}
