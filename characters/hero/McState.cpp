/*
 * Runs one state of a form: entering and leaving raise their events in a fixed order, and a frame
 * either ends the state or does its work.
 */
#include "characters/hero/McState.h"

#include "characters/hero/McMode.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"

void McState::Enter(McState& previous) {
  OnEnterSchedule(previous);
  OnEnterSubscription(previous);
}

void McState::Exit(McState& next) {
  OnExitSubscription(next);
  OnExit(next);
  // Last, so that actions added by the exit events are dropped too.
  Reset();
}

void McState::Update() {
  if (exitTime > 0 && Time::Game() > exitTime) {
    if (mode.nowStateType == CharacterStateType::Idle)
      Log::Error("standing idle has come to an end");
    // The state has been left, so its update and due actions must not run.
    return mode.ChangeState(CharacterStateType::Idle, 0, false);
  }
  OnUpdate();
  schedules.Run();
}

void McIdleState::Update() {
  if (mode.CanMove())
    mode.ChangeState(CharacterStateType::Move, 0, false);
  else
    McState::Update();
}

void McRunState::Update() {
  if (mode.CanMove())
    McState::Update();
  else
    mode.ChangeState(CharacterStateType::Idle, 0, false);
}
