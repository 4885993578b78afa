#pragma once

#include "battle/pools/PoolableItem.h"
#include "engine/core/Math.h"

// A pooled effect on the field.
class EffectBase : public PoolableItem {
 public:
  void Spawn(Vec3 position);
};
