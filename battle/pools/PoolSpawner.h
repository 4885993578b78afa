#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"

class BackgroundBehaviour;
class PoolableItem;
class PoolSO;

// Hands out the things of one pool.
class PoolSpawner : public Component {
 public:
  Ref<PoolSO> pool;
  FIELDS(pool)

  // Makes the pool ready, once the scene is there.
  void Init();

 protected:
  // The ground of the battle, on which things stand and scroll.
  static Ref<BackgroundBehaviour> Background();
};
