#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Event.h"
#include "framework/time/Date.h"

// How often something has happened, and who wants to know.
class LogItem {
 public:
  LogItem() = default;
  explicit LogItem(std::string eventName) : eventName(std::move(eventName)) {}

  std::string eventName;
  // By the device's clock.
  Date lastEventDate;
  int64_t count = 0;
  // With what was added, not the total.
  Event<int64_t> onEventAction;

  void Subscribe(Callback<void(int64_t)> action) { onEventAction += std::move(action); }
  void Unsubscribe(const Callback<void(int64_t)>& action) { onEventAction -= action; }
  // A negative count is told in the log and lowers the total.
  void AddCount(int64_t added);
};
