/*
 * Scales the speed of the particles and animators below its object. Each part is kept with its own
 * speed, and every scale is applied to that and not to the speed of the moment. At an own speed of
 * 2, a scale of 0.5 gives 1, and a scale of 3 after it gives 6.
 */
#include "shelf/battle/EffectTimeScaleController.h"

#include <algorithm>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/field/Particles.h"
#include "engine/motion/Animator.h"

COMPONENT(EffectTimeScaleController)

// What has come since the last time runs by itself yet.
void EffectTimeScaleController::FindAll() {
  // Parts already known are passed over, since their present speed may be a scaled one.
  const auto find = [&](auto& parts, auto&& found, auto speed) {
    for (const auto& one : found)
      if (std::ranges::none_of(parts, [&](const auto& part) { return part.part == one; }))
        parts.push_back({one, (*one).*speed});
  };
  find(particleSystems, Owner().FindAllBelow<Particles>(), &Particles::simulationSpeed);
  find(anis, Owner().FindAllBelow<Animator>(), &Animator::speed);
}

void EffectTimeScaleController::SetTimeScale(float newTimeScale) {
  FindAll();
  for (const auto& [part, speed] : particleSystems)
    if (part) part->simulationSpeed = speed * newTimeScale;
  for (const auto& [part, speed] : anis)
    if (part) part->speed = speed * newTimeScale;
}

void EffectTimeScaleController::SetNowSpeedDefaultOne() {
  // With the lists empty, FindAll takes the present speeds as the parts' own.
  particleSystems.clear();
  anis.clear();
  FindAll();
}
