#pragma once

#include "engine/core/Object.h"

// The events that run for a time.
class GameEventSystem : public Object {
 public:
  // Begins with the events that the server told of.
  void Set();
  void DailyRefresh();
  // Asks the server which events there are by now.
  void RefreshEvent();
};
