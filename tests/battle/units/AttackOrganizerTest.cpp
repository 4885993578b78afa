/*
 * Checks which animation an attack combo plays next and how long each attack lasts. A made-up doll
 * has three plain attacks, a critical form of the first and a moving form of the first. Each call
 * of GetNowActionOrder answers the current attack and moves the round on, so the tests depend on
 * how often it has been called. The pace is set first and read from the attacks that follow.
 */
#include <gtest/gtest.h>

#include "battle/units/AttackOrganizer.h"
#include "characters/animation/CharacterSpineSO.h"
#include "engine/content/Assets.h"
#include "engine/driver/Driver.h"
#include "game/root/GameConfig.h"

namespace {

class Combos : public testing::Test {
 protected:
  Combos() {
    DataAsset::Load<GameConfig>("GameConfig")->Set();
    Assets::Define("skeletons", "doll", R"(<skeleton><bone name="root"/>
      <animation name="Idle" length="1"/><animation name="Attack1" length="0.5"/>
      <animation name="Attack2" length="0.6"/><animation name="Attack3" length="0.7"/>
      <animation name="AttackCritical1" length="0.8"/><animation name="MoveAttack1" length="0.4"/>
      </skeleton>)");
    // The names and durations repeat those of the skeleton above. The lengths 0.5, 0.6 and 0.7
    // have a mean of 0.6, and each hit falls halfway through.
    Assets::Define("data", "Doll", R"(<CharacterSpineSO skeletonDataAsset="doll">
      <animationList name="Idle" duration="1"/>
      <animationList name="Attack1" duration="0.5" actionTime="0.25"/>
      <animationList name="Attack2" duration="0.6" actionTime="0.3"/>
      <animationList name="Attack3" duration="0.7" actionTime="0.35"/>
      <animationList name="AttackCritical1" duration="0.8" actionTime="0.4"/>
      <animationList name="MoveAttack1" duration="0.4" actionTime="0.2"/></CharacterSpineSO>)");
  }
  AttackOrganizer Make(bool hasCritical = false, bool hasMoveAttack = false) const {
    // The 3 is the number of plain attacks in the round.
    return {DataAsset::Load<CharacterSpineSO>("Doll"), 3, hasCritical, hasMoveAttack};
  }
  // Asking also moves the combo on by one.
  static std::string Next(AttackOrganizer& combo, DamegeEffectType type = DamegeEffectType::Normal,
                          bool isMove = false) {
    return combo.GetNowActionOrder(type, isMove)->actionOrder->name;
  }
  // Built before the constructor's body runs, so the engine is there when the assets are defined.
  Driver game;
};

}  // namespace

TEST_F(Combos, GoRoundAndTakeTheVariantThatFits) {
  AttackOrganizer plain = Make();
  std::string round;
  for (int i = 0; i < 4; ++i) round += Next(plain) + " ";
  EXPECT_EQ(round, "Attack1 Attack2 Attack3 Attack1 ");

  AttackOrganizer rich = Make(true, true);
  EXPECT_EQ(Next(rich, DamegeEffectType::Critical), "AttackCritical1");
  // A variant takes its attack's place in the round: the critical form used up the first place, so
  // the second is due, and it has no critical form.
  EXPECT_EQ(Next(rich, DamegeEffectType::Critical), "Attack2")
      << "the plain one where there is none";
  // Passes over Attack3, so that the round is back at the first place, which has a moving form.
  Next(rich);
  EXPECT_EQ(Next(rich, DamegeEffectType::Normal, true), "MoveAttack1");
}

// Three intervals of 0.8 s make 2.4 s, and the drawings take 1.8 s. The 0.6 s of rest is shared
// out as 0.2 s each (0.7 first, 0.9 last) or goes wholly to the last (0.7 + 0.6 = 1.3). Three of
// 0.5 s are too short, so all play 1.8 / 1.5 = 1.2 times as fast.
TEST_F(Combos, TheHerosFillsThreeIntervals) {
  const struct {
    float interval;
    bool isRestFinal;
    float scale, first, last;
  } cases[] = {
      {0.8f, false, 1, 0.7f, 0.9f},
      {0.8f, true, 1, 0.5f, 1.3f},
      {0.5f, false, 1.2f, 0.5f / 1.2f, 0.7f / 1.2f},
  };
  for (const auto& one : cases) {
    GameConfig::Instance()->isRestFinal = one.isRestFinal;
    AttackOrganizer combo = Make(true);
    combo.SetAttackIntervalForHuman(one.interval);
    const auto* first = combo.GetNowActionOrder(DamegeEffectType::Normal, false);
    EXPECT_FLOAT_EQ(first->timeScale, one.scale);
    EXPECT_FLOAT_EQ(first->hitTime, 0.25f / one.scale) << "when the drawing hits";
    EXPECT_FLOAT_EQ(first->attackTotalTime, one.first);
    // Passes over the second attack; the next call gives the last.
    combo.GetNowActionOrder(DamegeEffectType::Normal, false);
    EXPECT_FLOAT_EQ(combo.GetNowActionOrder(DamegeEffectType::Normal, false)->attackTotalTime,
                    one.last);
  }
}

TEST_F(Combos, OthersAttackAtTheirOwnPaceAsOftenAsTold) {
  AttackOrganizer combo = Make();
  // The first is shorter than any drawing and the second longer; neither changes the speed of the
  // drawing.
  for (const float interval : {0.3f, 2.f}) {
    combo.SetAttackInterval(false, interval);
    const auto* attack = combo.GetNowActionOrder(DamegeEffectType::Normal, false);
    EXPECT_EQ(attack->timeScale, 1);
    EXPECT_FLOAT_EQ(attack->hitTime, attack->defaultHitTime());
    EXPECT_FLOAT_EQ(attack->attackTotalTime, interval);
  }
  // By nature a long one takes longer.
  combo.SetAttackInterval(true, 1.2f);
  // This is the third call, so Attack3: 1.2 * 0.7 / 0.6 = 1.4, where 0.6 is the mean length.
  EXPECT_FLOAT_EQ(combo.GetNowActionOrder(DamegeEffectType::Normal, false)->attackTotalTime, 1.4f);
}
