#pragma once

#include "characters/summons/SummonBehaviour.h"

// One without a figure: an Animator in its template shows it, from the trigger "attack" on.
class SummonNoSpineBehaviour : public SummonBehaviour {
 public:
  // In seconds, until it strikes.
  float customizedDelay = 0;
  FIELDS_OF(SummonBehaviour, customizedDelay)

  void Set(Ref<SkillDataSO> skillDataAsset, std::shared_ptr<McSkillInfo> skillInfo) override;
};
