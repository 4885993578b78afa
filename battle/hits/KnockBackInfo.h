#pragma once

#include "battle/hits/StatusEffectInfo.h"

// A blow that throws its target back. How far each attacker throws stands in GameConfig.
class KnockBackInfo : public StatusEffectInfo {
 public:
  explicit KnockBackInfo(float duration = 0) : StatusEffectInfo(duration) {}
  StatusEffectType Type() const override { return StatusEffectType::KnockBack; }

  // To this place on the field, or by so much from where the target stands.
  bool isGoalX = false;
  float knockBackX = 4;
  float knockBackY = 0.5f;
  float knockBackActionDuration = 0.2f;
  // How long the target can neither walk nor attack.
  float knockBackTotalDuration = 0.4f;
  // The tilt of the body in flight, in degrees.
  float knockBackCharacterAngle = -64.63f;

  void SetForBoss();
  void SetForBlackPanther();
  void SetForMinotauros();
  void SetForWolf();
  void SetForDefault(float x);
  void SetForGorilla();
  void SetForRhino();
  void SetForKnightCat();

 private:
  void SetTimes(float action, float total);
};
