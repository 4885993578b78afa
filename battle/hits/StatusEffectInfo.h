#pragma once

#include <string>

#include "battle/hits/StatusEffectType.h"

// What a hit does besides hurting. Its span counts from the moment the hit is made, not from when
// it lands. All times are game time.
class StatusEffectInfo {
 public:
  StatusEffectInfo(std::string attackerId, float duration);
  explicit StatusEffectInfo(float duration) : StatusEffectInfo({}, duration) {}
  virtual ~StatusEffectInfo() = default;

  virtual StatusEffectType Type() const = 0;

  // Whose it is: a unit takes no second effect from the same source while one lasts.
  std::string Identifier;
  float Duration;
  double EndTime;
};

class StunInfo : public StatusEffectInfo {
 public:
  using StatusEffectInfo::StatusEffectInfo;
  StatusEffectType Type() const override { return StatusEffectType::Stun; }
};

class SlowInfo : public StatusEffectInfo {
 public:
  SlowInfo(std::string attackerId, float duration, float attackSpeedMultiplier,
           float moveSpeedMultiplier)
      : StatusEffectInfo(std::move(attackerId), duration),
        AttackSpeedMultiplier(attackSpeedMultiplier),
        MoveSpeedMultiplier(moveSpeedMultiplier) {}
  StatusEffectType Type() const override { return StatusEffectType::Slow; }

  // The wait between attacks is divided by this...
  float AttackSpeedMultiplier;
  // ...and this share of the speed of walking is taken away.
  float MoveSpeedMultiplier;
};

class BurnInfo : public StatusEffectInfo {
 public:
  BurnInfo(std::string attackerId, float duration, double damageMultiplier, int count,
           double damage)
      : StatusEffectInfo(std::move(attackerId), duration),
        DamageMultiplier(damageMultiplier),
        Damage(damage),
        DamageCount(count) {}
  StatusEffectType Type() const override { return StatusEffectType::Burn; }

  // The whole burn as a share of the hit.
  double DamageMultiplier;
  // One tick; there are so many, spread evenly over the duration.
  double Damage;
  int DamageCount;
};

// Pulls the unit to a place and holds it there.
class GravityInfo : public StatusEffectInfo {
 public:
  GravityInfo(std::string attackerId, float enterSpeed, float duration, float xPosition)
      : StatusEffectInfo(std::move(attackerId), duration),
        EnterSpeed(enterSpeed),
        XPosition(xPosition) {}
  StatusEffectType Type() const override { return StatusEffectType::Gravity; }

  float EnterSpeed;
  float XPosition;
};
