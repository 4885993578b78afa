#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Time.h"

namespace Orvik {

// Something to do at a moment of game time, unless a test says no by then.
struct StateSchedule {
  double time = 0;
  Callback<bool()> condition;
  Callback<void()> action;

  bool IsDue() const { return time <= Time::Game(); }
  void Run() const {
    const bool isWanted = condition == nullptr || condition();
    if (isWanted) action();
  }
};

}  // namespace Orvik
