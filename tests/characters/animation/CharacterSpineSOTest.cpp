#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "characters/animation/CharacterSpineLoaderSO.h"
#include "characters/animation/CharacterSpineSO.h"
#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/driver/Driver.h"

using testing::ElementsAre;

TEST(ActionOrders, FollowFromTheirNames) {
  using enum CharacterStateType;
  struct Case {
    const char* name;
    CharacterStateType type;
    bool hasAttack;
    DamegeEffectType critical;
    int number;
  };
  constexpr auto normal = DamegeEffectType::Normal, critical = DamegeEffectType::Critical;
  for (const auto& one :
       {Case{"MoveAttack2", MoveAttack, true, normal, 1},
        Case{"Attack_Critical", Attack, true, critical, 0},
        Case{"Attack_Critical3", Attack, true, critical, 2},
        Case{"Skill_Attack", Attack, true, normal, 0}, Case{"Run", Move, false, normal, 0},
        Case{"Hit", Skill, true, normal, 0}, Case{"Transition", Skill, true, normal, 0},
        Case{"Die", Dead, false, normal, 0}}) {
    ActionOrder action;
    action.name = one.name;
    action.defaultTimeScale = 0;
    action.CheckData();
    EXPECT_EQ(action.characterStateType, one.type) << one.name;
    EXPECT_EQ(action.hasAttack, one.hasAttack) << one.name;
    EXPECT_EQ(action.criticalType, one.critical) << one.name;
    EXPECT_EQ(action.attackOrderNum, one.number) << one.name;
    EXPECT_EQ(action.defaultTimeScale, 1) << one.name;
  }
}

namespace {

class Characters : public testing::Test {
 protected:
  Characters() {
    Assets::Define("skeletons", "puppet", R"(<skeleton><bone name="root"/><skin name="fire"/>
      <animation name="Idle" length="1" isLoop="true"/><animation name="Attack2" length="2"/>
      <animation name="Move" length="1" isLoop="true"/><animation name="Dead" length="1"/>
      <animation name="Attack1" length="1"><event name="hit" time="0.5"/></animation>
      </skeleton>)");
  }
  Ref<CharacterSpineSO> Load(const std::string& attributes, const std::string& elements) {
    // Another one each time: an asset is loaded once.
    const std::string name = "Puppet" + std::to_string(++count);
    Assets::Define(
        "data", name,
        "<CharacterSpineSO skeletonDataAsset='puppet' " + attributes + ">" + elements +
            "<animationList name='Idle' duration='1'/><animationList name='Move' duration='1'/>"
            "<animationList name='Dead' duration='1'/></CharacterSpineSO>");
    return DataAsset::Load<CharacterSpineSO>(name);
  }
  Driver game;
  int count = 0;
};

}  // namespace

TEST_F(Characters, ACombosAttacksStandInTheirOrderBeforeTheSkills) {
  const auto puppet = Load("",
                           "<actionOrderList name='Skill1' spineAnimationName='Idle'/>"
                           "<animationList name='Attack2' duration='2'/>"
                           "<animationList name='Attack1' duration='1' actionTime='0.5'/>");
  EXPECT_THAT(puppet->actionList, ElementsAre("Attack1", "Attack2", "Skill1"));
  EXPECT_EQ(puppet->FindAction("Skill1")->spineAnimation->name, "Idle");
  EXPECT_EQ(puppet->defaultAnimationName, "Idle");
}

TEST_F(Characters, WhatAFigureCannotDoIsTold) {
  const std::string attack = "<animationList name='Attack1' duration='1' actionTime='0.5'/>";
  const struct {
    std::string attributes, elements, fault;
  } cases[] = {
      {"skin='gold'", "", "no skin \"gold\""},
      {"", "<animationList name='Fly' duration='1'/>", "no animation \"Fly\""},
      {"", "<animationList name='Attack1' duration='1' actionTime='0.2'/>",
       "drawn to hit at 0.5 s, not 0.2"},
      {"", "<animationList name='Attack1' duration='3' actionTime='0.5'/>",
       "drawn to last 1 s, not 3"},
      {"", "<actionOrderList name='Dead' spineAnimationName='Fall'/>",
       "no animation \"Fall\" for Dead"},
      {"", "<animationList name='Attack2' duration='2'/>", "no attack number 1"},
      {"modeType='Enemy'", "", "no animation \"Attack1\""},
      {"modeType='Enemy'", attack + "<actionOrderList name='Hit' spineAnimationName='Idle'/>",
       "foes have no skills: Hit"},
      {"modeType='Enemy'", attack, ""},
  };
  for (const auto& [attributes, elements, fault] : cases) {
    const LogCapture log;
    Load(attributes, elements);
    EXPECT_EQ(log.Count(LogLevel::Error), fault.empty() ? 0 : 1) << elements;
    EXPECT_TRUE(fault.empty() || log.Has(LogLevel::Error, fault)) << elements;
  }
}

TEST_F(Characters, AFoeWithASpoiltLineFightsAsItIsDrawn) {
  const LogCapture log;
  const auto puppet = Load("modeType='Enemy'", "<animationList nme='Attack1' duration='3'/>");
  EXPECT_THAT(puppet->actionList, ElementsAre("Attack1"));
  EXPECT_EQ(puppet->FindAction("Attack1")->HitTime(), 0.5f);
  EXPECT_EQ(puppet->FindAction("Attack1")->Duration(), 1);
}

TEST_F(Characters, WhoeverIsNotKnownLooksLikeTheHero) {
  const auto loader = DataAsset::Load<CharacterSpineLoaderSO>("CharacterSpineLoader");
  const auto hero = DataAsset::Load<CharacterSpineSO>("Devil1_Close");
  ASSERT_TRUE(hero);
  const LogCapture log;
  for (const char* name : {"", "   ", "Nobody"}) EXPECT_EQ(loader->GetSpine(name), hero) << name;
  EXPECT_EQ(loader->GetSpine("Wolf_Fire")->skin, "fire");
  EXPECT_FALSE(loader->GetColleagueAsset("Nobody"));
  EXPECT_EQ(log.Count(LogLevel::Error), 0);
}
