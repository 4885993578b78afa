#pragma once

#include "battle/units/CharacterStateType.h"
#include "battle/units/DueActions.h"
#include "engine/core/Event.h"

class CharacterStateMachine;

// One of the states of a unit's machine.
class CharacterState {
 public:
  CharacterState(CharacterStateType stateBehaviourType, CharacterStateMachine& stateMachine)
      : stateMachine(stateMachine), stateBehaviourType(stateBehaviourType) {}

  CharacterStateMachine& stateMachine;
  CharacterStateType stateBehaviourType;
  // With the state being left.
  Event<CharacterState&> OnEnterSchedule;
  Event<CharacterState&> OnEnterSubscription;
  // With the state being entered.
  Event<CharacterState&> OnExitSubscription;
  Event<CharacterState&> OnExit;
  // What the unit decides each frame while the state lasts.
  Callback<void()> OnUpdate;
  // Above 0, the moment of game time after which the unit stands idle again.
  double exitTime = 0;

  void Enter(CharacterState& previous);
  void Exit(CharacterState& next);
  void Update();
  void Reset() { schedules.Reset(); }

  // What is still to come while the state lasts.
  void AddSchedule(double time, Callback<void()> action) { schedules.Add(time, std::move(action)); }
  void RemoveSchedule(const Callback<void()>& action) { schedules.Remove(action); }

 private:
  DueActions schedules;
};
