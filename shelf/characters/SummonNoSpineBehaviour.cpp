/*
 * Starts the Animator's attack and times the strike by a schedule of its own.
 */
#include "shelf/characters/SummonNoSpineBehaviour.h"

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/motion/Animator.h"

COMPONENT(SummonNoSpineBehaviour)

void SummonNoSpineBehaviour::Set(Ref<SkillDataSO> asset, std::shared_ptr<McSkillInfo> skill) {
  SummonBehaviour::Set(std::move(asset), std::move(skill));
  if (const auto animator = Owner().FindBelow<Animator>()) animator->SetTrigger("attack");
  // The strike follows the clock and not the animation, so a changed clip may need a changed
  // delay. It is scheduled even when no Animator was found.
  schedules.Add(Time::Game() + customizedDelay, {this, &SummonNoSpineBehaviour::Attack});
}
