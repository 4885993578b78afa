#pragma once

#include "game/fronts/Connector.h"

class LoadingManager;

// The overlay that covers the screen while the game loads, where one has entered itself.
class LoadingConnector : public Connector<LoadingManager> {
 public:
  static bool IsEmpty() { return IsMissing("there is no loading overlay"); }
};
