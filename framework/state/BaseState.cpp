#include "framework/state/BaseState.h"

#include <algorithm>

namespace Orvik {

BaseState::BaseState() {
  OnUpdate += {this, &BaseState::OnUpdateSchedule};
  OnExit += {this, &BaseState::Reset};
}

void BaseState::AddSchedule(double time, Callback<void()> action, Callback<bool()> condition) {
  schedules.push_back(std::make_shared<StateSchedule>(
      StateSchedule{time, std::move(condition), std::move(action)}));
  hasUpdate = true;
}

void BaseState::RemoveSchedule(const Callback<void()>& action) {
  std::erase_if(schedules, [&](const auto& one) { return one->action == action; });
}

void BaseState::OnUpdateSchedule() {
  if (schedules.empty()) return;
  const auto present = schedules;
  for (const auto& one : present) {
    // Out of the list before it runs: it may leave the state, remove others or fail.
    if (!one->IsDue() || std::erase(schedules, one) == 0) continue;
    Guard([&] { one->Run(); }, [&] { return "state schedule " + one->action.Describe(); });
  }
}

}  // namespace Orvik
