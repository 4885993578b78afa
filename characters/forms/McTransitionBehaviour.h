#pragma once

#include "characters/units/SkillUnitBehaviour.h"
#include "engine/core/Callback.h"

class SkillDataSO;

// A beast that strikes in the hero's place.
class McTransitionBehaviour : public SkillUnitBehaviour {
 public:
  // When it will be over, in game time.
  double endTime = 0;

  // `onEnd` hands the fight back to the hero.
  virtual void Set(Ref<SkillDataSO> skillDataAsset, std::shared_ptr<McSkillInfo> skillInfo,
                   Callback<void()> onEnd);
  // Ends it now.
  void Destroy();
};
