/*
 * Runs actions of a state once they are due. The constructor ties the check to OnUpdate and Reset
 * to OnExit.
 */
#include "framework/BaseState.h"

#include <algorithm>

namespace Orvik {

BaseState::BaseState() {
  OnUpdate += {this, &BaseState::OnUpdateSchedule};
  OnExit += {this, &BaseState::Reset};
}

void BaseState::AddSchedule(double time, Callback<void()> action, Callback<bool()> condition) {
  schedules.push_back({time, std::move(condition), std::move(action)});
  hasUpdate = true;
}

void BaseState::RemoveSchedule(const Callback<void()>& action) {
  std::erase_if(schedules, [&](const StateSchedule& one) { return one.action == action; });
}

void BaseState::OnUpdateSchedule() {
  while (true) {
    // Searches from the start after each run, since the action may have changed the list and made
    // iterators invalid. A schedule added by an action and already due runs in this same update.
    const auto due = std::find_if(schedules.begin(), schedules.end(),
                                  [](const StateSchedule& one) { return one.IsDue(); });
    if (due == schedules.end()) return;
    // Out of the list before it runs: it may leave the state, add others or fail.
    const StateSchedule schedule = std::move(*due);
    schedules.erase(due);
    Guard([&] { schedule.Run(); }, [&] { return "state schedule " + schedule.action.Describe(); });
  }
}

}  // namespace Orvik
