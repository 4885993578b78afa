#include "characters/forms/McTransitionBehaviour.h"

#include "battle/field/BackgroundBehaviour.h"
#include "battle/foes/EnemyBehaviour.h"
#include "battle/hits/ActionInfo.h"
#include "battle/hits/HealthInfo.h"
#include "battle/hits/KnockBackInfo.h"
#include "characters/animation/SpineController.h"
#include "characters/animation/SpineUnscaledTime.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McSkillInfo.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Scenes.h"
#include "engine/core/Wait.h"
#include "game/root/GameManager.h"

COMPONENT(McTransitionBehaviour)

using Tandrel::GameManager;

void McTransitionBehaviour::Set(Ref<SkillDataSO> asset, std::shared_ptr<McSkillInfo> skill,
                                Callback<void()> end) {
  onEnd = std::move(end);
  Prepare(std::move(asset), std::move(skill));
  endTime = Time::Game() + skillDuration + exitDuration;
  McBehaviour::mc->SetSlowForTransition(enterDuration);
  isEntering = true;
  Enter();
  McBehaviour::mc->StandAs(*spineController);
  EnterAndStrike(ctsForEntry.Renew()).Forget();
}

std::shared_ptr<McTransitionSkillInfo> McTransitionBehaviour::TransitionSkillInfo() const {
  return std::dynamic_pointer_cast<McTransitionSkillInfo>(SkillInfo());
}

// --- It comes, strikes and leaves ---

void McTransitionBehaviour::Enter() {
  spineController->Owner().Add<SpineUnscaledTime>();
  SetCamSize();
  PlayAction("Enter");
}

Task<> McTransitionBehaviour::EnterAndStrike(CancelSource cancel) {
  co_await DelayReal(enterDuration, cancel);
  EndEntry();
  Skill();
}

void McTransitionBehaviour::EndEntry() {
  if (!std::exchange(isEntering, false)) return;
  if (const auto unscaled = spineController->Owner().Find<SpineUnscaledTime>())
    unscaled->Stop(true);
  const auto& hero = McBehaviour::mc;
  if (!hero) return;
  hero->EnemySpineSorting(false);
  hero->SetSlowForTransition(0);
}

void McTransitionBehaviour::Skill() {
  PlayAction("Attack");
  const double now = Time::Game();
  schedules.Add(now + skillDuration, {this, &McTransitionBehaviour::Exit});
  if (const float hitTime = HitTimeOf("Attack"); hitTime >= 0)
    schedules.Add(now + hitTime, {this, &McTransitionBehaviour::Attack});
}

void McTransitionBehaviour::Exit() {
  PlayAction("Exit");
  schedules.Add(Time::Game() + exitDuration, {this, &McTransitionBehaviour::Destroy});
}

void McTransitionBehaviour::Destroy() {
  if (std::exchange(isOver, true)) return;
  ctsForEntry.Cancel();
  ctsForAttack.Cancel();
  schedules.Reset();
  onEnd();
  Owner().Destroy();
}

void McTransitionBehaviour::OnUpdate() {
  const auto& hero = McBehaviour::mc;
  if (GameManager::Instance().CanUpdate() && hero && !hero->HealthInfo().IsDead()) schedules.Run();
}

void McTransitionBehaviour::OnDisable() {
  ctsForEntry.Cancel();
  if (!Scenes::IsQuitting()) EndEntry();
  SkillActorBehaviour::OnDisable();
}

// --- Its hits ---

void McTransitionBehaviour::AttackWithNum(int num) {
  const int count = SkillInfo()->count();
  const bool isThrowing = skillName == "Transition_KnightCat" && num == count - 1;
  GetAttackTargets(nullptr, targets);
  for (const auto& target : std::vector(targets)) {
    const auto hit = MakeHit(target, num, count);
    const auto knock = std::make_shared<KnockBackInfo>();
    if (isThrowing) {
      knock->SetForKnightCat();
      hit->AddStatusEffect(knock);
    }
    Deal(hit);
    // Only the first hit of an attack throws by itself.
    if (const auto foe = target.As<EnemyBehaviour>(); foe && isThrowing) foe->KnockBack(*knock);
    AttackSignal(spineController, num, 0);
  }
}

void McTransitionBehaviour::PassField(float way) {
  GameManager::Instance().Background()->TranslateX(-way, false);
}
