#pragma once

#include "characters/units/SkillUnitBehaviour.h"
#include "engine/core/Callback.h"

class SkillDataSO;

// A creature that the hero has summoned.
class SummonBehaviour : public SkillUnitBehaviour {
 public:
  // Told as it leaves.
  Callback<void(SummonBehaviour&)> onRelease;

  virtual void Set(Ref<SkillDataSO> skillDataAsset, std::shared_ptr<McSkillInfo> skillInfo);
  virtual void Release();
};
