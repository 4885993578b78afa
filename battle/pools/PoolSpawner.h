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
  // All that the scene has. One that fails leaves the others ready.
  static void InitAll();

 protected:
  // The ground of the battle, on which things stand and scroll.
  static Ref<BackgroundBehaviour> Background();
};
