/*
 * Carries out the orders of the beast's caller: plays actions, looks for targets and deals the
 * skill's hits to them. Set comes first, since attacking reads the skill and leaving calls the
 * listener that it is given.
 */
#include "shelf/characters/McTransitionModeBehaviour.h"

#include "battle/hits/ActionInfo.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/McSkillInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"

COMPONENT(McTransitionModeBehaviour)

namespace {

// It strikes nobody while it is farther than this behind its place.
constexpr float tooFarBehind = 1;

}  // namespace

void McTransitionModeBehaviour::Set(Ref<SkillDataSO> asset, std::shared_ptr<McSkillInfo> skill,
                                    Callback<void()> end) {
  onEnd = std::move(end);
  Prepare(std::move(asset), std::move(skill));
}

std::shared_ptr<McTransitionSkillInfo> McTransitionModeBehaviour::TransitionSkillInfo() const {
  // Null when the skill is of another kind.
  return std::dynamic_pointer_cast<McTransitionSkillInfo>(SkillInfo());
}

void McTransitionModeBehaviour::Enter() {
  SetCamSize();
  PlayAction("Enter");
}

void McTransitionModeBehaviour::Destroy() {
  ctsForAttack.Cancel();
  // The listener is moved out before it is called, so the member is already empty if the call
  // leads back here. It runs before the object is told to go.
  std::exchange(onEnd, {})();
  Owner().Destroy();
}

bool McTransitionModeBehaviour::CheckAttack() {
  // With its place at x = 5 it may strike from x = 4 on.
  if (Time::Game() < resumeActionTime || XPos() < defaultPosition.x - tooFarBehind) return false;
  GetAttackTargets(nullptr, targets);
  return !targets.empty();
}

void McTransitionModeBehaviour::Attack() {
  Shake();
  for (int num = 0; num < SkillInfo()->count(); ++num) AttackWithNum(num);
}

void McTransitionModeBehaviour::AttackWithNum(int num, float delay) {
  // at() throws when the skill has no delay for this number.
  if (delay == -1) delay = SkillInfo()->damageDelay().at(num);
  // Looked up afresh for every number, so the hits of one Attack need not all find the same
  // targets.
  GetAttackTargets(nullptr, targets);
  // The loop runs over a copy, so a change to the member while hits are dealt cannot upset it.
  for (const auto& target : std::vector(targets)) {
    const auto hit = MakeHit(target, num, SkillInfo()->count());
    hit->DelayDuration = delay;
    hit->DamageEffectName = spineController->GetHitEffectName("");
    Deal(hit);
    AttackSignal(spineController, num, delay);
  }
}
