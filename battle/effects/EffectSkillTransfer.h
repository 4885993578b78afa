#pragma once

#include "engine/core/Component.h"

class IDamageable;
class SkillDataSO;

// Lets what a summoned beast throws glide after its target. Where that falls, it goes on to the
// place where it last stood.
class EffectSkillTransfer : public Component {
 public:
  // How much of the way it makes in a second.
  float interpolationSpeed = 5;
  FIELDS(interpolationSpeed)

  Ref<SkillDataSO> skillAsset;
  int projectileNum = 0;

  // 0 is no place.
  void SetTarget(Ref<IDamageable> target, float targetPos);

 protected:
  void OnUpdate() override;

 private:
  Ref<IDamageable> target;
  float targetPosition = 0;
};
