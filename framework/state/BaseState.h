#pragma once

#include <memory>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "framework/time/StateSchedule.h"

namespace Orvik {

// One of the states of a FiniteStateMachine: what happens on entering and leaving it and, while it
// lasts, every frame and at set times.
class BaseState : public Object {
 public:
  BaseState();

  // Whether the machine raises OnUpdate every frame. Adding a schedule sets it.
  bool hasUpdate = false;
  // With the state being left; an empty one at first.
  Event<const Ref<BaseState>&> OnEnter;
  // With the state being entered.
  Event<const Ref<BaseState>&> OnExit;
  Event<> OnUpdate;
  // What is still to come while the state lasts. Leaving it drops them all.
  std::vector<std::shared_ptr<StateSchedule>> schedules;

  void AddSchedule(double time, Callback<void()> action, Callback<bool()> condition = nullptr);
  // Every one that would call the same method of the same object.
  void RemoveSchedule(const Callback<void()>& action);

  // What an action adds has its first turn in the next frame.
  void OnUpdateSchedule();
  void Reset() { schedules.clear(); }
};

}  // namespace Orvik
