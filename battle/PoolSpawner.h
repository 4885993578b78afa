#pragma once

#include "engine/core/Component.h"

// Hands out things of one pool.
class PoolSpawner : public Component {
 public:
  // Makes the pool ready, once the scene is there.
  void Init();
};
