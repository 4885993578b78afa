#pragma once

#include "battle/units/CharacterStateType.h"
#include "battle/units/DueActions.h"
#include "engine/core/Event.h"

class McMode;

// What the hero does at the moment, in one of his forms.
class McState : public Object {
 public:
  McState(McMode& mode, CharacterStateType type) : mode(mode), type(type) {}

  McMode& mode;
  CharacterStateType type;
  // Above 0, the moment of game time after which he stands idle again.
  double exitTime = 0;
  // With the state being left.
  Event<McState&> OnEnterSchedule;
  Event<McState&> OnEnterSubscription;
  // With the state being entered.
  Event<McState&> OnExitSubscription;
  Event<McState&> OnExit;
  Callback<void()> OnUpdate;

  bool IsMoving() const { return (static_cast<int>(type) & 1) != 0; }

  virtual void Enter(McState& previous);
  virtual void Exit(McState& next);
  virtual void Update();
  virtual void Reset() { schedules.Reset(); }

  // What is still to come while the state lasts.
  void AddSchedule(double time, Callback<void()> action) { schedules.Add(time, std::move(action)); }
  void RemoveSchedule(const Callback<void()>& action) { schedules.Remove(action); }

 private:
  DueActions schedules;
};

// He walks on as soon as he can...
class McIdleState : public McState {
 public:
  using McState::McState;
  void Update() override;
};

// ...and stands as soon as he cannot.
class McRunState : public McState {
 public:
  using McState::McState;
  void Update() override;
};
