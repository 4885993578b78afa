#pragma once

#include "characters/summons/SummonBehaviour.h"

// Bites only what is around it.
class SummonSharkBehaviour : public SummonBehaviour {
 public:
  void GetAttackTargets(Ref<IDamageable> mainTarget, std::vector<Ref<IDamageable>>& found) override;
};
