#pragma once

#include "characters/forms/McTransitionBehaviour.h"

// Charges, and rams whoever stands in its way. Only one who does not budge stops it.
class McMinotaurosTransition : public McTransitionBehaviour {
 protected:
  void Skill() override;
  void Exit() override;

 private:
  Task<> Charge(CancelSource cancel);
  void AttackNow(const Ref<IDamageable>& nowTarget);

  bool didStop = false;
};
