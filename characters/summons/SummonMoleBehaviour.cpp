#include "characters/summons/SummonMoleBehaviour.h"

#include <algorithm>

#include "battle/foes/EnemySpawner.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/IDamageable.h"
#include "characters/hero/McSkillInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "game/root/GameManager.h"

COMPONENT(SummonMoleBehaviour)

namespace {

enum { Surfacing, Leaving, hitCount };

}  // namespace

void SummonMoleBehaviour::MoveToTargets() {
  FindTargets(Surfacing);
  if (!targets.empty()) Owner().SetPosition({GetTargetCenterPos(), Owner().Position().y});
}

void SummonMoleBehaviour::Enter() {
  SummonBehaviour::Enter();
  // The ground already bulges where it will come up.
  MoveToTargets();
}

void SummonMoleBehaviour::Attack() {
  Shake();
  MoveToTargets();
  StrikeAfter(Surfacing, SkillInfo()->damageDelay().at(Surfacing));
}

void SummonMoleBehaviour::Exit() {
  SummonBehaviour::Exit();
  targets.clear();
  Tandrel::GameManager::Instance().EnemySpawner()->GetEnemiesInPositionRange(
      Owner().Position().x, SkillInfo()->attackRadius(), false, targets);
  EnemySpawner::GetCountByRangePoint(SkillInfo()->targetCount(), SkillInfo()->rangePointType(),
                                     targets);
  StrikeAfter(Leaving, std::max(HitTimeOf("Exit"), 0.f));
}

void SummonMoleBehaviour::StrikeAfter(int num, float delay) {
  for (const auto& target : std::vector(targets)) {
    const auto hit = MakeHit(target, num, hitCount);
    hit->DelayDuration = delay;
    Deal(hit);
    AttackSignal(spineController, num, delay);
  }
}
