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
  Reset();
}

void McState::Update() {
  if (exitTime > 0 && Time::Game() > exitTime) {
    if (mode.nowStateType == CharacterStateType::Idle)
      Log::Error("여기오면 안되는데 옴. 잘못되었따.");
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
