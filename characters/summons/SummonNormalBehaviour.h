#pragma once

#include "characters/summons/SummonBehaviour.h"

// One that strikes where it stands.
class SummonNormalBehaviour : public SummonBehaviour {
 public:
  // Above 0: it begins its attack so many seconds after it was called, though it is still coming.
  float earlyAttackTime = 0;
  FIELDS_OF(SummonBehaviour, earlyAttackTime)

  void Set(Ref<SkillDataSO> skillDataAsset, std::shared_ptr<McSkillInfo> skillInfo) override;

 private:
  void AttackEarly() { PlayAction("Attack"); }
};
