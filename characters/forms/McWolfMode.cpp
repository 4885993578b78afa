/*
 * Lets the hero bite without halting. LazyAttack chooses between a running and a standing bite,
 * sets the times at which he may act and move again, and starts two delayed tasks: Bite lands the
 * blow, GoOn picks the animation that follows. CanMove answers from the same resume time and from
 * the foes within reach.
 */
#include "characters/forms/McWolfMode.h"

#include "battle/field/MainCameraBehaviour.h"
#include "battle/foes/EnemySpawner.h"
#include "battle/hits/IDamageable.h"
#include "battle/units/AttackInfo.h"
#include "battle/units/AttackOrderInfo.h"
#include "characters/hero/McBehaviour.h"
#include "characters/hero/McState.h"
#include "characters/hero/TransitionSkillBehaviour.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/Wait.h"
#include "game/root/GameManager.h"
#include "game/root/IBattle.h"

using enum CharacterStateType;
using Tandrel::GameManager;

namespace {

constexpr float observingRange = 2;
// He begins to run this much before his bite has ended.
constexpr double runsBefore = 0.05;

}  // namespace

std::vector<CharacterStateType> McWolfMode::GetCharacterStateTypeArray() const {
  return {Idle, CharacterStateType::Attack, Move, MoveAttack, Dead};
}

// Whether a state moves is noted here, once; the body is looked up at each entry of a state, and
// may be missing.
void McWolfMode::SetAnimationSubscription() {
  McTransitionMode::SetAnimationSubscription();
  for (const auto type : GetCharacterStateTypeArray())
    State(type)->OnEnterSubscription +=
        {this, [isMoving = State(type)->IsMoving()](McWolfMode& self, McState&) {
           if (const auto body = self.mcBehaviour.GetTransitionSkillBehaviour(self.skillName))
             body->SetMoveEffect(isMoving);
         }};
}

void McWolfMode::Enter(McMode* previous) {
  McTransitionMode::Enter(previous);
  // Must follow the base call, which has just made a new AttackInfo with the skill's own range.
  attackInfo->attackObservingRange = observingRange;
}

void McWolfMode::Exit(McMode& next) {
  McTransitionMode::Exit(next);
  if (const auto camera = GameManager::Instance().nowBattle->MainCameraBehaviour())
    camera->SetMainCamDefaultSize();
}

// A place on the field, not a distance: at x = 1 with a range of 2 it is 3.
float McWolfMode::Reach() const { return mcBehaviour.XPos() + attackInfo->attackRange; }

bool McWolfMode::CanMove() const {
  return Time::Game() >= moveInfo->resumeMoveTime &&
         !GameManager::Instance().EnemySpawner()->IsExistEnemy(Reach(), false);
}

void McWolfMode::LazyAttack() {
  const auto targets = GetAttackTargets(Reach());
  // The front target decides for all of them; with nobody in reach he bites on the run.
  const bool isMove = targets.empty() || targets.front()->CanKnockBack();
  const AttackOrderInfo* attack = SetCharacterAnimation(DamegeEffectType::Normal, isMove);
  // Without an attack nothing is changed yet, neither times nor state.
  if (!attack) return;
  const double now = Time::Game();
  const float duration = attack->actionOrder->Duration();
  attackInfo->lastUseTime = now;
  resumeActionTime = now + attack->mcAttackTotalTime();
  // At 10 with a total of 0.6 he acts again at 10.6; he may move from 10 if he bites running, else
  // from 10.6.
  moveInfo->resumeMoveTime = isMove ? now : resumeActionTime;
  // Has to end before GoOn asks for the run, or SetCharacterAnimation would ignore it: a bite of
  // 0.8 s begun at 10 blocks the run until 10.75, and GoOn comes at 10.8.
  mcBehaviour.timeToNoMoveAni = now + duration - runsBefore;
  ChangeState(isMove ? MoveAttack : CharacterStateType::Attack, resumeActionTime + stateRest, true);
  Bite(attack->hitTime, ctsForDisable).Forget();
  GoOn(duration, ctsForDisable).Forget();
}

Task<> McWolfMode::Bite(float hitTime, CancelSource cancel) {
  co_await Delay(hitTime, cancel);
  Shake();
  // The reach is measured now, not when the bite began, so it strikes those who are there at the
  // hit.
  StrikeAll(Reach());
}

Task<> McWolfMode::GoOn(float duration, CancelSource cancel) {
  co_await Delay(duration, cancel);
  mcBehaviour.SetCharacterAnimation(CanMove() ? Move : Idle);
}
