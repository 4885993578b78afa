#include "characters/units/SkillUnitBehaviour.h"

#include <algorithm>

#include "battle/hits/IDamageable.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McSkillInfo.h"

void SkillUnitBehaviour::GetAttackTargets(Ref<IDamageable> mainTarget,
                                          std::vector<Ref<IDamageable>>& found) {
  found.clear();
  McBehaviour::mc->GetAttackTargets(*SkillInfo(), std::move(mainTarget), found);
}

float SkillUnitBehaviour::GetTargetCenterPos() const {
  bool isNone = true;
  float left = 0, right = 0;
  for (const auto& target : targets) {
    // One that has gone back to its pool stands nowhere.
    if (!target) continue;
    const float x = target->XPos();
    left = isNone ? x : std::min(left, x);
    right = isNone ? x : std::max(right, x);
    isNone = false;
  }
  return isNone ? SkillInfo()->attackRange() - 1 : (left + right) / 2;
}
