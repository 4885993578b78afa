#pragma once

#include "engine/core/Object.h"

// Which red dots are on.
class AlarmManager : public Object {
 public:
  // Stops watching the player's items.
  void Dispose();
};
