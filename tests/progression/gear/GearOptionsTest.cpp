/*
 * Checks the random options of a weapon: what a throw costs, when it is refused, what the options
 * add to the stats and how likely each one is. Small tables replace the random ones, so a throw
 * can yield a single stat and a single grade. Options live as stamps in the item record, and tests
 * either throw for them or write them directly and then refresh the stats.
 */
#include "engine/core/Log.h"
#include "tables/equipment/DB_EquipmentCommon.h"
#include "tables/equipment/DB_EquipmentOption.h"
#include "tables/equipment/DB_Option.h"
#include "tables/equipment/DB_OptionRate.h"
#include "tables/items/CurrencyType.h"
#include "tests/progression/gear/GearFixture.h"

namespace {

class GearOptionsTest : public GearTest {
 protected:
  static constexpr const char* option = "SkillAttackDamageMultiplier";
  static constexpr const char* bonus = "AllElementAttackDamageEquipmentEquip";

  static int64_t Dice() { return CurrencyModel::GetCount(CurrencyType::Dice); }
  // Four options of that grade.
  static void Fill(UserInfoInventoryItem& item, int grade) {
    for (int order = 0; order < 4; ++order) {
      StampBoxInfo stamp(order);
      stamp.status = option;
      stamp.grade = grade;
      item.SetStamp(order, stamp, "test");
    }
    EquipmentModel::SetStatus(item);
  }

  TableRows<DB_EquipmentOption> slots{
      "name,grade,optionOpen,level\nEquipOptionLimit101,1,1,2\nEquipOptionLimit102,1,2,5\n"
      "EquipOptionLimit103,1,3,8\nEquipOptionLimit104,1,4,10\n"};
  // The number in the name is the count of locked slots: a throw costs 10 dice with none locked
  // and 20 with one.
  TableRows<DB_EquipmentCommon> common{
      "name,value\nOptionRerollCost0,10\nOptionRerollCost1,20\nOptionRerollCost2,40\n"
      "OptionRerollCost3,80\n"};
  // The coefficients belong to grades 1, 2 and 3, so an option of grade 2 gives 2.
  TableRows<DB_Option> options{
      "name,randomGroup,resultKey,weight,coefficient\n"
      "Attack1SkillAttackDamageMultiplier,Attack1,SkillAttackDamageMultiplier,2,\"1, 2, 4\"\n"};
  // Grade 3 has weight 0, so each throw gives grade 1. A grade 3 that is still there afterwards
  // was not thrown again.
  TableRows<DB_OptionRate> rates{
      "name,randomGroup,resultKey,weight\nAttack1Grade1,Attack1,1,1\nAttack1Grade3,Attack1,3,0\n"};
};

}  // namespace

TEST_F(GearOptionsTest, DicePayForEveryOpenSlotThatIsNotLocked) {
  auto& weapon = Own("Weapon1", 1, 5);
  CurrencyModel::Add(CurrencyType::Dice, 35, "test");
  // At level 5 the slots that need levels 2 and 5 are open; those for 8 and 10 are not.
  EXPECT_EQ(EquipmentModel::GetOpenOptionCount("Weapon1"), 2);
  EXPECT_TRUE(EquipmentModel::PlayDice("Weapon1"));
  EXPECT_EQ(Dice(), 25);
  EXPECT_EQ(weapon.stampList.size(), 2u);

  weapon.FindStamp(0)->grade = 3;
  EXPECT_TRUE(EquipmentModel::SetOptionLock("Weapon1", 0));
  EXPECT_TRUE(EquipmentModel::PlayDice("Weapon1"));
  EXPECT_EQ(Dice(), 5);
  EXPECT_EQ(weapon.FindStamp(0)->grade, 3);
  EXPECT_EQ(weapon.FindStamp(1)->grade, 1);
}

TEST_F(GearOptionsTest, AThrowThatCannotBePaidOrChangesNothingIsRefused) {
  auto& weapon = Own("Weapon1", 1, 10);
  // A refusal must leave both dice and grades alone. Since the slots hold grade 3 and a throw
  // gives grade 1, a throw that went through would show.
  const auto isRefused = [&] {
    const int64_t dice = Dice();
    const auto grades = [&] {
      std::string text;
      for (const auto& stamp : weapon.stampList) text += std::to_string(stamp.grade);
      return text;
    };
    const std::string before = grades();
    return !EquipmentModel::PlayDice("Weapon1") && Dice() == dice && grades() == before;
  };
  Fill(weapon, 3);
  EXPECT_TRUE(isRefused()) << "no dice";
  CurrencyModel::Add(CurrencyType::Dice, 1000, "test");
  weapon.level = 1;
  EXPECT_TRUE(isRefused()) << "no slot is open";
  weapon.level = 10;
  for (int order = 0; order < 4; ++order) EquipmentModel::SetOptionLock("Weapon1", order, true);
  EXPECT_TRUE(isRefused()) << "all are locked";
  // One open slot is enough for a throw; with three locked it costs 80 dice.
  EquipmentModel::SetOptionLock("Weapon1", 2, false);
  {
    TableRows<DB_OptionRate> none("name,randomGroup,resultKey,weight\n");
    EXPECT_TRUE(isRefused()) << "nothing to draw";
  }
  // The rate rows must be in force again after the block, or this throw would find nothing to
  // draw.
  EXPECT_TRUE(EquipmentModel::PlayDice("Weapon1"));
}

TEST_F(GearOptionsTest, CountWhileTheItemIsWorn) {
  auto& weapon = Own("Weapon1", 1, 10);
  const double before = Stat(option);
  Fill(weapon, 2);
  EXPECT_EQ(Stat(option), before);
  EquipmentModel::SetEquip("Weapon1");
  // Four slots of grade 2 give 4 * 2 = 8.
  EXPECT_EQ(Stat(option), before + 8) << "four times the same stat adds up";
  Own("Weapon2", 1);
  EquipmentModel::SetEquip("Weapon2");
  EXPECT_EQ(Stat(option), before);
}

TEST_F(GearOptionsTest, AFullSetGivesItsBonusOnceAndUntilItBreaks) {
  auto& weapon = Own("Weapon1", 1, 10);
  CurrencyModel::Add(CurrencyType::Dice, 100, "test");
  Fill(weapon, 3);
  // The set needs grade 2 in all four slots, and grade 3 satisfies it too. The 7 comes from
  // Weapon1's own row.
  EXPECT_EQ(Stat(bonus), 7) << "worn or not";
  EquipmentModel::SetEquip("Weapon1");
  // Putting the weapon on and refreshing its options again must not add the bonus a second time.
  EquipmentModel::SetOptionStatus("Weapon1");
  EXPECT_EQ(Stat(bonus), 7);
  EquipmentModel::UnEquip(EquippedType::Weapon);
  EXPECT_EQ(Stat(bonus), 7);
  EquipmentModel::PlayDice("Weapon1");
  EXPECT_EQ(Stat(bonus), 0) << "all four are of the first grade now";
}

TEST_F(GearOptionsTest, AnOptionThatIsNoMoreGivesNothingAndLeavesTheOthers) {
  auto& weapon = Own("Weapon1", 1, 10);
  const double before = Stat(option);
  // Grade 9 has no coefficient, so two slots give nothing. Slot 0 names a stat without a row, and
  // slot 1, at grade 2, gives the only 2.
  Fill(weapon, 9);
  weapon.FindStamp(0)->status = "FireDamage";
  weapon.FindStamp(1)->grade = 2;
  EquipmentModel::SetEquip("Weapon1");
  EXPECT_EQ(Stat(option), before + 2);
  EXPECT_EQ(EquipmentModel::GetOptionInfo("Weapon1", 0).value, 0);
  EXPECT_EQ(Stat("AttackDamageIncreaseEquipmentEquip"), 10 + 9 * 5);
}

TEST_F(GearOptionsTest, ChancesAreSharesOfTheWeights) {
  TableRows<DB_Option> two(
      "name,randomGroup,resultKey,weight\nRare,Attack1,FireDamage,2\nOften,Attack1,WaterDamage,"
      "8\n");
  TableRows<DB_OptionRate> grades(
      "name,randomGroup,resultKey,weight\na,Attack1,1,3\nb,Attack1,2,1\n");
  // Rare has 2 of 10 parts of the option weights, and grade 2 has 1 of 4 parts of the grade
  // weights: 0.2 * 0.25 = 0.05.
  EXPECT_DOUBLE_EQ(EquipmentModel::GetOptionRate("Weapon1", 2, "Rare"), 0.05);
  EXPECT_EQ(EquipmentModel::GetOptionRateString("Weapon1", 2, "Rare"), "5%");
}
