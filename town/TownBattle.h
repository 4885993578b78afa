#pragma once

#include "engine/core/Component.h"

// The fight that goes on at the edge of the town.
class TownBattle : public Component {
 public:
  // When the player leaves the hub.
  void StopBattle();
};
