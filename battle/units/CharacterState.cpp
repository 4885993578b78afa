/*
 * Carries one state through entering, its frames and leaving, firing its events and its scheduled
 * actions on the way.
 */
#include "battle/units/CharacterState.h"

#include "battle/units/CharacterStateMachine.h"
#include "engine/core/Time.h"

void CharacterState::Enter(CharacterState& previous) {
  OnEnterSchedule(previous);
  OnEnterSubscription(previous);
}

void CharacterState::Exit(CharacterState& next) {
  OnExitSubscription(next);
  OnExit(next);
  // Comes last, so that schedules added by the exit handlers are dropped too.
  Reset();
}

void CharacterState::Update() {
  if (exitTime > 0 && Time::Game() > exitTime) {
    stateMachine.ChangeState(CharacterStateType::Idle, false, 0);
    // The state has just been left, so its own update and schedules must not run any more.
    return;
  }
  OnUpdate();
  schedules.Run();
}
