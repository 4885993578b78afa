#pragma once

#include "engine/core/Callback.h"

// The events that run for a time, for screens.
class GameEventModel {
 public:
  // Opens the attendance screen of each that has one, one after the other.
  static void DailyAttendence(const Callback<void()>& onComplete = {});
};
