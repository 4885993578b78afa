#include <gtest/gtest.h>

#include "game/counters/RequirementSystemSO.h"
#include "game/items/CurrencyModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserInfoColleague.h"
#include "game/stats/StatusConnector.h"
#include "progression/allies/ColleagueInfo.h"
#include "progression/allies/ColleagueModel.h"
#include "progression/hero/CostumeModel.h"
#include "tables/allies/DB_Colleague.h"
#include "tables/allies/DB_ColleagueCommon.h"
#include "tables/allies/DB_ColleagueLevel.h"
#include "tables/allies/DB_ColleagueTechTree.h"
#include "tables/allies/DB_ColleagueUpgrade.h"
#include "tables/layer/Tables.h"
#include "tests/game/SavedGame.h"

namespace {

using enum CurrencyType;

class Allies : public testing::Test {
 protected:
  Allies() {
    for (const char* ally : {"Fox", "Deer"}) ColleagueModel::AddNewColleague(ally);
    CurrencyModel::Add(Snack, 1000, "test");
    CurrencyModel::Add(Ruby, 50, "test");
  }
  static RecordPtr<ColleagueInfo> Ally(const char* name) { return ColleagueModel::GetInfo(name); }
  static void Fight(const char* name) {
    InventoryModel::SetEquipItem(name, EquippedType::Colleague);
  }
  static double Value(const char* stat) { return StatusConnector::GetValue(stat); }

  TableRows<DB_Colleague> allies{
      "name,inventoryType,techTreeGroup,skill,statusOwn,statusValue,statusIncrease,order,"
      "profileIcon\n"
      "Fox,Colleague,FoxTree,Bite,AttackDamageIncrease,100,10,1,ProfileIcon14\n"
      "Deer,Colleague,DeerTree,Bite,HealthPowerIncrease,100,10,2,\n"
      "Bear,Colleague,DeerTree,Bite,HealthPowerIncrease,100,10,3,ProfileIcon15\n"};
  TableRows<DB_ColleagueSkill> skills{"name,damageRatio,damageDelay\nBite,1,0\n"};
  TableRows<DB_ColleagueLevel> levels{
      "name,levelupCurrency,levelupCost\nColleagueLevel1,Snack,10\nColleagueLevel2,Snack,20\n"
      "ColleagueLevel3,Snack,30\nColleagueLevel4,Snack,0\n"};
  TableRows<DB_ColleagueUpgrade> upgrades{
      "name,cost,levelMax,statusIncrease\n"
      "ColleagueUpgrade0,\"Snack:100, Ruby:40\",3,0\nColleagueUpgrade1,Snack:1,9,1000\n"};
  TableRows<DB_ColleagueCommon> constants{
      "name,value\nColleagueLevelupTechPoint,2.7\nColleagueTechTreeResetRuby,300\n"};
  TableRows<DB_ColleagueTechTree> tree{
      "name,techTreeGroup,type,techTreeAbility,tier,previousTech,levelMax,levelupStatusValue,cost\n"
      "FoxB,FoxTree,Status,DefenceIncrease,1,0,2,5,1\n"
      "FoxA,FoxTree,Individual,ColleageIndividualAttackDamage,1,,1,7,1\n"
      "FoxC,FoxTree,Skill,,2,FoxB|FoxA,1,0,1\n"
      "DeerA,DeerTree,Individual,ColleageIndividualAttackSpeed,1,,1,3,1\n"};
  SavedGame game;
};

}  // namespace

TEST_F(Allies, GrowForSnacksUntilTheyNeedAnUpgrade) {
  const double before = Value("AttackDamageIncrease");
  EXPECT_TRUE(ColleagueModel::LevelUp("Fox"));
  EXPECT_TRUE(ColleagueModel::LevelUp("Fox"));
  EXPECT_FALSE(ColleagueModel::LevelUp("Fox")) << "level 3 is the most without an upgrade";
  EXPECT_FALSE(ColleagueModel::Upgrade("Deer")) << "it has yet to grow";
  EXPECT_EQ(CurrencyModel::GetCount(Snack), 1000 - 30);
  EXPECT_EQ(Ally("Fox")->treePoint(), 1 + 2 * 2);
  EXPECT_EQ(Value("AttackDamageIncrease") - before, 20);

  EXPECT_TRUE(ColleagueModel::Upgrade("Fox"));
  EXPECT_EQ(CurrencyModel::GetCount(Snack), 970 - 100);
  EXPECT_EQ(CurrencyModel::GetCount(Ruby), 10);
  EXPECT_EQ(Value("AttackDamageIncrease") - before, 1020);
  EXPECT_TRUE(ColleagueModel::LevelUp("Fox"));
  EXPECT_FALSE(ColleagueModel::LevelUp("Fox")) << "there is no price for the next";

  game.Restart();
  EXPECT_EQ(Ally("Fox")->level(), 4);
  EXPECT_EQ(Value("AttackDamageIncrease") - before, 1030);
}

TEST_F(Allies, LearnStepByStepAndForgetForAllTheirPoints) {
  const double before = Value("DefenceIncrease");
  const auto fox = Ally("Fox");
  fox->colleagueUserInfo->treePoint = 4;
  EXPECT_TRUE(fox->TechTreeLevelUp("FoxA"));
  EXPECT_TRUE(fox->TechTreeLevelUp("FoxB"));
  EXPECT_FALSE(fox->TechTreeLevelUp("FoxC")) << "not all before it is learned to the full";
  EXPECT_TRUE(fox->TechTreeLevelUp("FoxB"));
  EXPECT_FALSE(fox->TechTreeLevelUp("FoxB"));
  EXPECT_FALSE(fox->TechTreeLevelUp("Nothing"));
  EXPECT_EQ(Value("DefenceIncrease") - before, 10);
  EXPECT_FALSE(fox->isSkillOpen);
  EXPECT_TRUE(fox->TechTreeLevelUp("FoxC"));
  EXPECT_TRUE(fox->isSkillOpen && fox->skillInfo);
  EXPECT_FALSE(fox->CanTechTreeLevelUp("FoxC", false));

  game.Restart();
  EXPECT_TRUE(Ally("Fox")->isSkillOpen);
  EXPECT_EQ(Value("DefenceIncrease") - before, 10);
  Ally("Fox")->ResetTechTree();
  EXPECT_EQ(Ally("Fox")->treePoint(), 4);
  EXPECT_EQ(Value("DefenceIncrease"), before);
  EXPECT_FALSE(Ally("Fox")->isSkillOpen);

  // Talents that he has learned may cost less by now.
  Ally("Fox")->colleagueUserInfo->treePoint = 0;
  Ally("Fox")->colleagueUserInfo->level = 4;
  Ally("Fox")->ResetTechTree();
  EXPECT_EQ(Ally("Fox")->treePoint(), 1 + 3 * 2);
}

TEST_F(Allies, BringTheirPortraits) {
  EXPECT_TRUE(CostumeModel::OwnsProfile("ProfileIcon14"));
  EXPECT_FALSE(CostumeModel::OwnsProfile("ProfileIcon15"));
}

TEST_F(Allies, OnlyTheOneThatFightsAddsWhatItKnowsForItself) {
  Ally("Fox")->TechTreeLevelUp("FoxA");
  Ally("Deer")->TechTreeLevelUp("DeerA");
  const auto own = [] {
    return std::pair(Value("ColleageIndividualAttackDamage"),
                     Value("ColleageIndividualAttackSpeed"));
  };
  EXPECT_EQ(own(), std::pair(0.0, 0.0));
  Fight("Fox");
  EXPECT_EQ(own(), std::pair(7.0, 0.0));
  Fight("Deer");
  EXPECT_EQ(own(), std::pair(0.0, 3.0));
  game.Restart();
  EXPECT_EQ(own(), std::pair(0.0, 3.0));
  InventoryModel::UnequipItem("Deer");
  EXPECT_EQ(own(), std::pair(0.0, 0.0));
}

TEST_F(Allies, NodesThatThereAreNoMoreStayInTheSave) {
  game.State().colleagues.front()->Save({{"Gone", 3}, {"FoxA", 1}});
  game.Restart();
  EXPECT_FALSE(Ally("Fox")->HasTechTree("Gone"));
  EXPECT_TRUE(Ally("Fox")->HasTechTree("FoxA"));
  Ally("Fox")->TechTreeLevelUp("FoxB");
  EXPECT_EQ(game.State().colleagues.front()->trees.size(), 3);
}

TEST_F(Allies, StandInTheirTreeSideBySide) {
  const auto node = [](const char* name) { return ColleagueModel::GetTechTreeData(name); };
  EXPECT_EQ(node("FoxA")->colOrder, 0);
  EXPECT_EQ(node("FoxB")->colOrder, 1);
  EXPECT_EQ(node("FoxB")->colSiblingCount, 2);
  EXPECT_EQ(node("FoxC")->rowOrder, 1);
  EXPECT_EQ(node("FoxC")->previousTechTreeDatas.size(), 2);
  ASSERT_EQ(node("FoxB")->nextTechTreeDatas.size(), 1);
  EXPECT_EQ(node("FoxB")->nextTechTreeDatas.front()->name, "FoxC");
}
