#include "battle/treasures/TreasureEffects.h"
#include "characters/hero/McSkillModel.h"
#include "game/items/InventoryModel.h"
#include "game/save/records/UserEquipItem.h"
#include "progression/treasures/TreasureModel.h"
#include "tables/layer/Tables.h"
#include "tables/skills/DB_Skill.h"
#include "tests/characters/hero/HeroInBattle.h"

namespace {

class WornTreasures : public HeroInBattle {
 protected:
  WornTreasures() { Begin(); }

  void Wear(const std::string& treasure, int64_t level) {
    TreasureModel::ApplyTreasureFunction(UserInfoLong(treasure, level), &hero());
  }
  static void PutSkill(int place, const std::string& skill) {
    InventoryModel::GetEquipItem(static_cast<EquippedType>(96 + place))->Change(skill);
  }
  static double Evasion() { return StatusConnector::GetValue(FinalStatusType::Evasion); }
  void Strike() {
    const auto hit = fighter.Hit(1);
    hero().ApplyTreasureEffect(*hit, TreasureEffectApplyType::Attack);
  }

  TableRows<DB_Treasure> rows{
      "name,inventoryType,grade,statusOwn,functionType,functionParameter\n"
      "Treasure1,Treasure,1,AttackDamageMultiplier,SkillEquipStatus,\"StatusName:Evasion, "
      "StatusValue:10, "
      "StatusValueIncrease:1, SkillEquipType:Fire, EquipCountMin:3\"\n"
      "Treasure2,Treasure,2,AttackDamageMultiplier,SummonEquip,\"StatusName:Evasion, "
      "StatusValue:100, "
      "StatusValueIncrease:0, EquipCount:2\"\n"
      "Treasure3,Treasure,3,AttackDamageMultiplier,InstantHeal,\"HpCondition:0.3, HpRegen:0.5\"\n"
      "Treasure4,Treasure,2,Evasion,SummonEquip,\"StatusName:AttackDamageIncrease, "
      "StatusValue:1000, StatusValueIncrease:0, EquipCount:2\"\n"};
  TableRows<DB_Skill> skills{
      "name,inventoryType,type,attributeType,coolTime,baseCoefficient\nA,Skill,Summon,\"Fire, Summon\",1,1\n"
      "B,Skill,Summon,\"Fire, Summon\",1,1\nC,Skill,Transition,\"Water, Transition\",1,1\n"};
};

}  // namespace

TEST_F(WornTreasures, FollowTheSkillsOfTheirHero) {
  InventoryModel::AddInventoryItem("Treasure1", 3, "test");
  const double before = Evasion();
  for (int i = 0; i < 3; ++i) Wear("Treasure1", 3);
  EXPECT_EQ(Evasion(), before);
  PutSkill(1, "A");
  EXPECT_EQ(Evasion(), before + 12);
  PutSkill(6, "B");
  EXPECT_EQ(Evasion(), before + 24);
  PutSkill(1, "C");
  EXPECT_EQ(Evasion(), before + 12);

  Wear("Treasure2", 1);
  EXPECT_EQ(Evasion(), before + 12) << "one summon is too few";
  PutSkill(2, "A");
  EXPECT_EQ(Evasion(), before + 24 + 200);

  // Taken off, it follows no more.
  hero().RemoveTreasureEffect("Treasure1");
  PutSkill(2, "C");
  EXPECT_EQ(Evasion(), before + 24);
}

TEST_F(WornTreasures, LendHimTheirStrengthForTheFightAlone) {
  StatusConnector& stats = *StatusConnector::Instance();
  PutSkill(1, "A");
  PutSkill(2, "B");
  InventoryModel::AddInventoryItem("Treasure4", 1, "test");
  party.DestroyCharacters();
  stats.SetBattlePower();
  const BigInteger atHome = stats.battlePower;
  for (int fight = 0; fight < 2; ++fight) {
    Begin();
    stats.Lend([&] { Wear("Treasure4", 1); });
    EXPECT_GT(stats.GetBattlePower(), atHome);
    EXPECT_EQ(stats.battlePower, stats.GetBattlePower()) << "no banner tells of it";
    party.DestroyCharacters();
    PutSkill(1, "C");
    PutSkill(1, "A");
    EXPECT_EQ(stats.GetBattlePower(), atHome);
    EXPECT_EQ(stats.battlePower, atHome);
  }
}

TEST_F(WornTreasures, HealOnceWhenHeHasRunLow) {
  HealthInfo& health = hero().HealthInfo();
  Wear("Treasure3", 1);
  health.nowHealthPower = 0.31 * health.maxHealthPower;
  Strike();
  EXPECT_FLOAT_EQ(health.NowHealthPowerRate(), 0.31f);
  for (int i = 0; i < 2; ++i) {
    health.nowHealthPower = 0.3 * health.maxHealthPower;
    Strike();
    EXPECT_FLOAT_EQ(health.NowHealthPowerRate(), i == 0 ? 0.8f : 0.3f);
  }
  // Whoever puts it on when he is hurt has to wait for the next fight.
  hero().RemoveTreasureEffect("Treasure3");
  Wear("Treasure3", 1);
  Strike();
  EXPECT_FLOAT_EQ(health.NowHealthPowerRate(), 0.3f);
}
