#pragma once

#include "characters/summons/SummonBehaviour.h"

// Dashes across the field and rams everybody on its way, each once.
class SummonDashBehaviour : public SummonBehaviour {
 public:
  // In world units per second.
  float speed = 8;
  FIELDS_OF(SummonBehaviour, speed)

  // It strikes as it runs.
  void Attack() override {}

 protected:
  void Skill() override;

 private:
  Task<> Dash(CancelSource cancel);
  void AttackTarget(const Ref<IDamageable>& nowTarget);

  bool isFirst = true;
};
