/*
 * Actions stay in the order they were added, and beside them is kept the earliest of their times,
 * so a run before that moment ends after one comparison. Whatever takes entries out must look for
 * that time again.
 */
#include "battle/units/DueActions.h"

#include <algorithm>

#include "engine/core/Failure.h"
#include "engine/core/Time.h"

void DueActions::Add(double time, Callback<void()> action) {
  entries.push_back({time, std::move(action)});
  next = std::min(next, time);
}

void DueActions::Remove(const Callback<void()>& action) {
  std::erase_if(entries, [&](const Entry& entry) { return entry.action == action; });
  FindNext();
}

void DueActions::Reset() {
  entries.clear();
  next = never;
}

void DueActions::Run() {
  const double now = Time::Game();
  if (now < next) return;
  for (size_t i = 0; i < entries.size();) {
    if (entries[i].time > now) {
      ++i;
      continue;
    }
    // Out of the list before it runs, for it may change all of it.
    const Callback<void()> action = std::move(entries[i].action);
    // The index stays where it is, for the next entry has just moved into this place.
    entries.erase(entries.begin() + static_cast<ptrdiff_t>(i));
    Guard([&] { action(); }, [&] { return action.Describe(); });
  }
  FindNext();
}

void DueActions::FindNext() {
  next = never;
  for (const Entry& entry : entries) next = std::min(next, entry.time);
}
