#include "characters/summons/SummonRavenBehaviour.h"

#include "battle/hits/HealthInfo.h"
#include "battle/hits/IDamageable.h"
#include "characters/hero/McSkillInfo.h"
#include "characters/hero/SkillDataSO.h"
#include "characters/summons/SummonChildBehaviour.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Wait.h"

COMPONENT(SummonRavenBehaviour)

void SummonRavenBehaviour::Set(Ref<SkillDataSO> asset, std::shared_ptr<McSkillInfo> skill) {
  SummonBehaviour::Set(std::move(asset), std::move(skill));
  for (int num = 0; num < SkillInfo()->count(); ++num) ShowAndStrike(num, ctsForAttack).Forget();
}

Task<> SummonRavenBehaviour::ShowAndStrike(int num, CancelSource cancel) {
  const float delay = SkillInfo()->damageDelay().at(num);
  if (delay > 0) co_await Delay(delay, cancel);
  GetAttackTargets(nullptr, targets);
  if (!targets.empty()) mainTargets.at(num) = targets.front();
  SummonChildBehaviour& child = *childs.at(num);
  child.Owner().SetPosition(targets.empty() ? skillDataAsset->summonPlusData.defaultPos
                                            : targets.front()->transform().Position());
  child.Owner().SetActive(true);
  child.Attack();
  co_await Delay(aniTime, cancel);
  AttackWithNum(num);
}

void SummonRavenBehaviour::AttackWithNum(int num) {
  const auto& prey = mainTargets.at(num);
  if (prey && !prey->HealthInfo().IsDead()) SummonBehaviour::AttackWithNum(num);
}
