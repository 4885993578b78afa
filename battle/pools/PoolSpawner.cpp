/*
 * Readies the pools of the scene's active spawners, each guarded on its own, and gives derived
 * spawners access to the battle's ground.
 */
#include "battle/pools/PoolSpawner.h"

#include "battle/pools/PoolSO.h"
#include "engine/content/ContentType.h"
#include "engine/core/Failure.h"
#include "engine/core/Scenes.h"
#include "game/root/GameManager.h"

COMPONENT(PoolSpawner)

void PoolSpawner::Init() {
  if (pool) pool->Init();
}

void PoolSpawner::InitAll() {
  for (const auto& spawner : Scenes::FindAllActive<PoolSpawner>())
    Guard([&] { spawner->Init(); }, [&] { return "the pool of " + spawner->Owner().Name(); });
}

Ref<BackgroundBehaviour> PoolSpawner::Background() {
  // Asks first whether the manager exists, so a scene without one gets null.
  return Tandrel::GameManager::Exists() ? Tandrel::GameManager::Instance().Background() : nullptr;
}
