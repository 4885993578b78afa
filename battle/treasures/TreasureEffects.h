#pragma once

#include "battle/treasures/TreasureEffectInfo.h"
#include "progression/treasures/TreasureParameters.h"

// An effect that goes by the parameters of its treasure.
template <class T>
class TreasureEffect : public TreasureEffectInfo {
 public:
  using Parameter = T;
  TreasureEffect(Parameter param, std::string treasureName)
      : TreasureEffectInfo(std::move(treasureName)), param(std::move(param)) {}

  const Parameter param;
};

// Hits of nature throw foes back.
class TreasureEffectNatureInfo : public TreasureEffect<TreasureParameterNature> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo& action, TreasureEffectApplyType type) override;
};

// Hits of water slow them.
class TreasureEffectWaterInfo : public TreasureEffect<TreasureParameterWater> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo& action, TreasureEffectApplyType type) override;
};

// The last hit of an attack of fire leaves them burning.
class TreasureEffectFireInfo : public TreasureEffect<TreasureParameterFire> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo& action, TreasureEffectApplyType type) override;
};

// Hits of lightning stun them.
class TreasureEffectElectricInfo : public TreasureEffect<TreasureParameterElectric> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo& action, TreasureEffectApplyType type) override;
};

// Heals the hero once, with the first hit of his side after he has run low.
class TreasureEffectInstantHealInfo : public TreasureEffect<TreasureParameterInstantHeal> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo& action, TreasureEffectApplyType type) override;

 private:
  bool isHealed = false;
};

// His summons come back sooner.
class TreasureEffectSummonCooltimeDecreaseInfo
    : public TreasureEffect<TreasureParameterSummonCooltimeDecrease> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo& action, TreasureEffectApplyType type) override;

 private:
  bool isApplied = false;
};

// The effects of one skill are larger: for treasures to come.
class TreasureEffectSkillProjectileSizeInfo
    : public TreasureEffect<TreasureParameterSkillProjectileSize> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo& action, TreasureEffectApplyType type) override;
};

// What these do to a hit has yet to be decided. So far it is nothing, and no treasure has them.

class TreasureEffectBerserkerInfo : public TreasureEffect<TreasureParameterBerserker> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo&, TreasureEffectApplyType) override {}
  // From 1 for a hero at full health up to the most at HpMin and below.
  double GetNowMultiplier() const;
};

class TreasureEffectTransitionDamageReduceInfo
    : public TreasureEffect<TreasureParameterTransitionDamageReduce> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo&, TreasureEffectApplyType) override {}
};

class TreasureEffectSkillCoefficientMultiplierInfo
    : public TreasureEffect<TreasureParameterSkillCoefficientMultiplier> {
 public:
  using TreasureEffect::TreasureEffect;
  void ApplyEffect(ActionInfo&, TreasureEffectApplyType) override {}
};
