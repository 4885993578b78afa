#include "battle/effects/EffectSkillTransfer.h"

#include <algorithm>

#include "battle/hits/HealthInfo.h"
#include "battle/hits/IDamageable.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"

COMPONENT(EffectSkillTransfer)

void EffectSkillTransfer::SetTarget(Ref<IDamageable> newTarget, float targetPos) {
  target = std::move(newTarget);
  targetPosition = targetPos;
}

void EffectSkillTransfer::OnUpdate() {
  if (target && !target->HealthInfo().IsDead()) targetPosition = target->transform().Position().x;
  if (targetPosition == 0) return;
  const Vec3 position = Owner().Position();
  const float part = std::clamp(interpolationSpeed * static_cast<float>(Time::Delta()), 0.f, 1.f);
  Owner().SetPosition(Lerp(position, {targetPosition, position.y, 0}, part));
}
