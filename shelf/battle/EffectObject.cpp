/*
 * Moves an effect by a tween and collects its particles, each with its first speed at the same
 * index in the other list.
 */
#include "shelf/battle/EffectObject.h"

#include "engine/content/ContentType.h"
#include "engine/field/Particles.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"

COMPONENT(EffectObject)

void EffectObject::Move(Vec3 targetPos, float duration, float delay) {
  Tween::Move(this, targetPos, duration).Delay(delay);
}

void EffectObject::SearchParticles() {
  // A second search would append the speeds again and put the two lists out of step.
  if (std::exchange(isSearch, true)) return;
  particles = Owner().FindAllBelow<Particles>();
  for (const auto& one : particles) originalSimulationSpeed.push_back(one->simulationSpeed);
}
