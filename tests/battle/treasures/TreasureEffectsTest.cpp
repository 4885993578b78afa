/*
 * Hands a made-up hit to the treasure effects of nature, water, electricity and fire, and looks at
 * the status effects they add to it. The first three answer a single strike of their own element
 * and must leave a fire hit alone. Fire waits for the last strike of an attack. Every call of
 * After builds a new hit, so no case sees what an earlier one added.
 */
#include "battle/hits/KnockBackInfo.h"
#include "battle/treasures/TreasureEffects.h"
#include "tests/battle/FieldOfBattle.h"

namespace {

class TreasureEffects : public FieldOfBattle {
 protected:
  // The effects of a hit that a treasure has seen.
  std::vector<std::shared_ptr<StatusEffectInfo>> After(TreasureEffectInfo& treasure,
                                                       AttributeType element, int order = 0,
                                                       int count = 1) {
    ActionInfo hit(&fighter, order, count, "");
    hit.Attribute = element;
    // The four parts of the damage add up to 1000, on which the burn below is reckoned.
    hit.Damage = 400;
    hit.ElementalDamage = 300;
    hit.EnemyTypeDamage = 200;
    hit.SkillDamage = 100;
    hit.AttackMultiple = 50;
    treasure.ApplyEffect(hit, TreasureEffectApplyType::Attack);
    return hit.EffectInfos;
  }
};

}  // namespace

TEST_F(TreasureEffects, GoWithHitsOfTheirElement) {
  TreasureEffectNatureInfo nature({.KnockbackDistance = 3}, "Nature");
  TreasureEffectWaterInfo water({{0.6f, 0.4f}, {}, 3}, "Water");
  TreasureEffectElectricInfo lightning({0.5f}, "Electric");
  const struct {
    TreasureEffectInfo& treasure;
    AttributeType element;
    StatusEffectType type;
  } cases[] = {{nature, AttributeType::Nature, StatusEffectType::KnockBack},
               {water, AttributeType::Water, StatusEffectType::Slow},
               {lightning, AttributeType::Electric, StatusEffectType::Stun}};
  for (const auto& [treasure, element, type] : cases) {
    EXPECT_TRUE(After(treasure, AttributeType::Fire).empty());
    const auto effects = After(treasure, element);
    // Stops the test here, as effects[0] is read next.
    ASSERT_EQ(effects.size(), 1u) << treasure.Identifier;
    EXPECT_EQ(effects[0]->Type(), type);
  }
  const auto slow = std::dynamic_pointer_cast<SlowInfo>(After(water, AttributeType::Water)[0]);
  EXPECT_EQ(slow->AttackSpeedMultiplier, 0.6f);
  EXPECT_EQ(slow->MoveSpeedMultiplier, 0.4f);
  EXPECT_EQ(slow->Duration, 3);
}

TEST_F(TreasureEffects, FireBurnsOnceForTheWholeAttack) {
  TreasureEffectFireInfo fire({.DamageCount = 5, .DamageSum = 0.5, .DamageTime = 2}, "Fire");
  EXPECT_TRUE(After(fire, AttributeType::Fire, 0, 3).empty());
  // Orders count from 0: 2 of 3 is the last strike, and 0 of 1 is first and last at once.
  for (const auto& effects :
       {After(fire, AttributeType::Fire, 2, 3), After(fire, AttributeType::Fire)}) {
    ASSERT_EQ(effects.size(), 1u);
    const auto burn = std::dynamic_pointer_cast<BurnInfo>(effects[0]);
    // 400 + 300 + 200 + 100 = 1000; half of that is 500, and spread over 5 burns it gives 100
    // each. AttackMultiple stays out of it.
    EXPECT_EQ(burn->Damage, 100) << "the parts of the damage before they are multiplied";
    EXPECT_EQ(burn->DamageCount, 5);
  }
}
