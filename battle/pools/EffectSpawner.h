#pragma once

#include <string_view>

#include "battle/effects/EffectBase.h"
#include "battle/pools/PoolSpawner.h"

// Hands out effects, and projectiles.
class EffectSpawner : public PoolSpawner {
 public:
  // Playing at that place of the world; none for a name that is no effect's.
  Ref<EffectBase> SpawnItem(std::string_view itemName, Vec3 position);
  bool IsExistItem(std::string_view name) const;

  void OnGetItem(PoolableItem& item);
  void OnEnemyDestroy(PoolableItem& item);
};
