#include <gtest/gtest.h>

#include "game/items/InventoryModel.h"
#include "game/items/InventorySystemSO.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/hero/BattlePowerSum.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/layer/Tables.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SpiritStone.h"
#include "tests/game/SavedGame.h"

namespace {

// With stats of the test's own, and all others at 0.
class BattlePower : public testing::Test {
 protected:
  BattlePower() {
    for (const auto& [name, stat] : StatusConnector::Instance()->statusMap) stat->isCheat = true;
  }
  static void Set(const std::map<std::string, double>& values) {
    for (const auto& [name, value] : values)
      StatusConnector::Instance()->statusMap.Get(name)->cheatValue = value;
  }
  static void Wear(const std::string& item, int level, EquippedType slot) {
    InventoryModel::GetUserInfoInventoryItemToAdd(item)->level = level;
    InventoryModel::GetEquipItem(slot)->Change(item);
  }

  SavedGame game;
};

}  // namespace

TEST_F(BattlePower, OfTheHeroCountsHisBlowsWithTheirCriticalShare) {
  Set({{"AttackDamageIncrease", 100.9},
       {"AttackDamageMultiplier", 2},
       {"AttackSpeed", 1.5},
       {"CriticalRate", 0.5},
       {"CriticalDamage", 3},
       // He wears nothing that has an element.
       {"AllElementAttackDamage", 1000},
       {"FireElementAttackDamage", 1000}});
  EXPECT_EQ(BattlePowerSum::CharacterPower(), 150 + 450);
  EXPECT_EQ(StatusConnector::GetBattlePower(), 600);
}

TEST_F(BattlePower, OfHisHealthWeighsDefenceAgainstBlowsOfItsSize) {
  Set({{"HealthPower", 1000.7}});
  EXPECT_EQ(BattlePowerSum::HealthPower(), 500);
  Set({{"DefenceIncrease", 70},
       {"AllElementResistance", 10},
       {"FireElementResistance", 50},
       {"WindElementResistance", 30},
       {"DefenceMultiplier", 2}});
  // A blow of 50 keeps a third.
  EXPECT_EQ(BattlePowerSum::HealthPower(), 1500);
  Set({{"HealthPower", 0}});
  EXPECT_EQ(BattlePowerSum::HealthPower(), 0);
}

TEST_F(BattlePower, ShowsATenthMoreOfEachStatEarlyAndLate) {
  // As players were found to have them on day 2 and on day 29.
  const std::map<std::string, double> heroes[] = {
      {{"AttackDamageIncrease", 2e4}, {"HealthPower", 2.7e5}, {"DefenceIncrease", 4.4e4}},
      {{"AttackDamageIncrease", 5e13}, {"HealthPower", 1.6e15}, {"DefenceIncrease", 1.2e13}}};
  for (const auto& hero : heroes) {
    Set({{"AttackDamageMultiplier", 3}, {"DefenceMultiplier", 3}, {"AttackSpeed", 1.5}});
    Set(hero);
    const double power = StatusConnector::GetBattlePower().ToDouble();
    for (const auto& [stat, value] : hero) {
      Set({{stat, value * 1.1}});
      EXPECT_GT(StatusConnector::GetBattlePower().ToDouble(), power * 1.005) << stat;
      Set({{stat, value}});
    }
  }
}

TEST_F(BattlePower, OfStonesAndSkillsGrowsWithTheirLevels) {
  TableRows<DB_SpiritStone> stones(
      "name,inventoryType,attributeType,attackDamageBase,attackDamageIncrease,coolTime\n"
      "Ember,SpiritStone,Fire,1.5,0.5,2\n");
  TableRows<DB_Skill> skills(
      "name,inventoryType,attributeType,baseCoefficient,levelupCoefficientIncrease,coolTime\n"
      "Raven,Skill,\"Summon, Fire\",1,0.5,4\nWolf,Skill,\"Transition, Nature\",3,0,1\n");
  Set({{"AllElementAttackDamage", 10},
       {"FireElementAttackDamage", 20},
       {"FireElementAttackDamageMultiplier", 1.5},
       {"SpiritStoneAttackDamage", 3},
       {"FireSpiritStoneAttackDamage", 2},
       {"AttackDamageIncrease", 11},
       {"AttackDamageMultiplier", 2},
       {"SummonSkillAttackDamage", 4},
       {"TransitionSkillAttackDamage", 9}});
  Wear("Ember", 1, EquippedType::SpiritStone2);
  EXPECT_EQ(BattlePowerSum::SpiritPower(), 37);  // (45 + 5) x 0.75
  Wear("Ember", 3, EquippedType::SpiritStone2);
  EXPECT_EQ(BattlePowerSum::SpiritPower(), 62);  // (45 + 5) x 1.25

  Wear("Raven", 3, EquippedType::Skill1);
  EXPECT_EQ(BattlePowerSum::SkillPower(), 60);  // (45 + 15) x 2 x 0.5
  Wear("Wolf", 1, EquippedType::Skill4);
  EXPECT_EQ(BattlePowerSum::SkillPower(), 60 + 120);  // 20 x 2 x 3, for nature is no element
  // An item that an older version of the game had.
  Wear("Gone", 1, EquippedType::Skill2);
  EXPECT_EQ(BattlePowerSum::SkillPower(), 180);
}

TEST_F(BattlePower, OfTheColleagueCountsItsSkillOnceThatIsOpen) {
  TableRows<DB_ColleagueSkill> skills("name,attributeType,coefficient,cooltime\nHowl,Nature,6,3\n");
  TableRows<DB_Colleague> rows(
      "name,inventoryType,skill,attackDamage,levelupAttackDamage,attackSpeed,criticalRate,"
      "criticalDamage\nFriend,Colleague,Howl,50,10,1.5,0.25,2\n");
  Set({{"ColleagueAttackDamage", 20},
       {"ColleageIndividualAttackSpeed", 0.5},
       {"ColleageIndividualCriticalRate", 0.25},
       {"AllElementAttackDamage", 5}});
  auto& inventory = *InventorySystemSO::Instance();
  game.State().colleagues = {
      MakeRecord<UserInfoColleague>("Friend", 4, 0, 0, RecordList<UserInfoLong>())};
  ColleagueModel::SetColleagueInfo();
  EXPECT_EQ(BattlePowerSum::ColleaguePower(), 0);
  inventory.nowColleague = "Friend";
  // 20 + 50 + 3 x 10 = 100 a blow, two of them a second, every other one critical.
  EXPECT_EQ(BattlePowerSum::ColleaguePower(), 100 + 200);
  inventory.colleagues.front()->isSkillOpen = true;
  EXPECT_EQ(BattlePowerSum::ColleaguePower(), 300 + (100 + 5) * 2);
}
