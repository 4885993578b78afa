#include <gtest/gtest.h>

#include "game/counters/LimitationInfo.h"
#include "game/counters/RequirementSystemSO.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserEquipItem.h"
#include "game/save/records/UserInfoInventoryItem.h"
#include "progression/gear/EquipmentModel.h"
#include "progression/skills/SkillModel.h"
#include "tables/common/DB_Localization.h"
#include "tables/common/E_Limitation.h"
#include "tables/layer/Tables.h"
#include "tables/skills/DB_Skill.h"
#include "tables/skills/DB_SkillModeChange.h"
#include "tests/game/SavedGame.h"

namespace {

using enum EquippedType;

class Skills : public testing::Test {
 protected:
  Skills() {
    OpenSlots(2);
    for (const char* skill : {"Raven", "Wolf", "Mole", "Bear"})
      InventoryModel::AddInventoryItem(skill, 1, "test");
  }
  static void OpenSlots(int count) {
    using enum E_Limitation;
    auto& gates = RequirementSystemSO::Instance()->limitationMap;
    gates[Skill]->state = LimitationState::Open;
    int slot = 3;
    for (const auto gate : {SkillSlot3, SkillSlot4, SkillSlot5, SkillSlot6})
      gates[gate]->state = slot++ <= count ? LimitationState::Open : LimitationState::NotIncluded;
  }
  static std::string Worn() {
    std::string text;
    for (int order = 0; order < 6; ++order) text += SkillModel::GetEquip(order)->identifier + ",";
    return text;
  }

  TableRows<DB_Skill> skills{
      "name,inventoryType,type,grade,rank,attributeType,explainLocalizationKey,baseCoefficient,"
      "levelupCoefficientIncrease,coolTime,damageDelay,damageRatio,attackTargetCount,"
      "rangePointType\n"
      "Raven,Skill,Summon,1,2,\"Summon, Fire, Nature\",Raven,2,0.5,10,\"0.2, 0.5\",\"0.25, "
      "0.75\",3,Far\n"
      "Wolf,Skill,Transition,1,1,\"Water, Fire\",Wolf,3,1,10,0,1,0,All\n"
      "Mole,Skill,Summon,2,3,,Mole,1,1,10,0,1,1,Near\nBear,Skill,TransitionModeChange,1,4,,Bear,1,"
      "1,10,0,"
      "1,1,Near\n"
      "Lynx,Skill,Summon,3,5,,Lynx,1,1,10,0,1,1,Near\n"};
  SavedGame game;
};

}  // namespace

TEST_F(Skills, FillTheSlotsThatAreOpen) {
  EXPECT_FALSE(SkillModel::SetEquip("Lynx")) << "he does not own it";
  EXPECT_TRUE(SkillModel::SetEquip("Raven"));
  EXPECT_TRUE(SkillModel::SetEquip("Wolf"));
  EXPECT_FALSE(SkillModel::SetEquip("Mole"));
  EXPECT_FALSE(SkillModel::SetEquip(Skill3, "Mole"));
  EXPECT_EQ(Worn(), "Raven,Wolf,,,,,");
  OpenSlots(4);
  EXPECT_EQ(SkillModel::GetMaxSkillOrder(), Skill4);
  EXPECT_TRUE(SkillModel::SetEquip("Mole"));
  EXPECT_TRUE(SkillModel::SetEquip("Raven")) << "out again";
  EXPECT_EQ(Worn(), ",Wolf,Mole,,,,");
  OpenSlots(2);
  EXPECT_TRUE(SkillModel::SetEquip("Mole")) << "also from a slot that has closed";
  EXPECT_EQ(Worn(), ",Wolf,,,,,");
}

TEST_F(Skills, AreInOneSlotAtATime) {
  OpenSlots(6);
  SkillModel::SetEquip("Raven");
  SkillModel::SetEquip("Wolf");
  EXPECT_TRUE(SkillModel::SetEquip(Skill1, "Wolf"));
  EXPECT_EQ(Worn(), "Wolf,,,,,,");
  EXPECT_FALSE(SkillModel::ChangeSkill("Wolf", Skill5));
  EXPECT_TRUE(SkillModel::ChangeSkill("Bear", Skill1));
  EXPECT_EQ(Worn(), "Bear,,,,,,");

  EquipmentModel::SetStrongestEquipmentAll("Skill");
  EXPECT_EQ(Worn(), "Wolf,Raven,Mole,Bear,,,") << "what strikes as hard, by grade";
}

TEST_F(Skills, TellWhatTheyDoAtThePlayersLevel) {
  InventoryModel::GetMyItemInfo("Raven")->level = 3;
  TableRows<DB_Localization> texts(
      "name,ko,en\nRaven,,{0} {1} {4} {5} {11} {12} {21}\nSkill_Range_Far,,far\n"
      "Wolf,,plain\nLynx,,{0}\n");
  EXPECT_EQ(SkillModel::GetSkillInfo("Raven"), "300% 2 far 3 75% 225% 0.3");
  EXPECT_EQ(SkillModel::GetSkillInfo("Wolf"), "plain");
  EXPECT_EQ(SkillModel::GetSkillInfo("Lynx"), "100%") << "he does not own it yet";
  EXPECT_EQ(SkillModel::GetAttributeType("Raven"), AttributeType::Fire);
  EXPECT_EQ(SkillModel::GetAttributeType("Wolf"), AttributeType::Fire);
  EXPECT_EQ(SkillModel::GetAttributeType("Mole"), AttributeType::None);
}
