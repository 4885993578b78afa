#include "characters/summons/SummonNormalBehaviour.h"

#include "engine/content/ContentType.h"
#include "engine/core/Time.h"

COMPONENT(SummonNormalBehaviour)

void SummonNormalBehaviour::Set(Ref<SkillDataSO> asset, std::shared_ptr<McSkillInfo> skill) {
  SummonBehaviour::Set(std::move(asset), std::move(skill));
  if (earlyAttackTime > 0)
    schedules.Add(Time::Game() + earlyAttackTime, {this, &SummonNormalBehaviour::AttackEarly});
}
