#pragma once

#include "engine/core/Component.h"

// The fight that goes on at the edge of the town.
class TownBattle : public Component {
 public:
  // Puts its fighters where they begin.
  void InitPosition();
  void Set();
  // When the player leaves the hub.
  void StopBattle();
};
