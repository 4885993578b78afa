/*
 * Lends effects from the pool by name, places and starts them, and takes them back when they end.
 */
#include "battle/pools/EffectSpawner.h"

#include "battle/pools/PoolSO.h"
#include "engine/content/ContentType.h"

COMPONENT(EffectSpawner)

Ref<EffectBase> EffectSpawner::SpawnItem(std::string_view itemName, Vec3 position) {
  PoolableItem* item = pool->Get(itemName);
  if (!item) return nullptr;
  auto* effect = dynamic_cast<EffectBase*>(item);
  if (!effect) {
    // The caller gets nothing to release, so the item has to go back here.
    pool->Release(*item);
    return nullptr;
  }
  // In its place before it starts, so that what it leaves behind begins there.
  effect->Spawn(position);
  OnGetItem(*effect);
  return effect;
}

// Sees only kinds that the pool has made ready, so it is false before the pool's Init.
bool EffectSpawner::IsExistItem(std::string_view name) const { return pool->GetSpawner(name); }

void EffectSpawner::OnGetItem(PoolableItem& item) {
  item.Owner().SetActive(true);
  // Needed on each loan, because an item gives up its action when it goes back.
  item.SetDestroyAction({this, &EffectSpawner::OnEnemyDestroy});
}

void EffectSpawner::OnEnemyDestroy(PoolableItem& item) {
  item.Owner().SetActive(false);
  pool->Release(item);
}
