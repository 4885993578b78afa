#pragma once

#include "battle/units/DueActions.h"
#include "engine/core/Component.h"

// Does things at moments of game time while a battle is on.
class ScheduleBehaviour : public Component {
 public:
  void AddSchedule(double time, Callback<void()> action) { schedules.Add(time, std::move(action)); }
  // Every one that would call the same method of the same object.
  void RemoveSchedule(const Callback<void()>& action) { schedules.Remove(action); }
  void ResetSchedules() { schedules.Reset(); }

 protected:
  void OnUpdate() override;

 private:
  DueActions schedules;
};
