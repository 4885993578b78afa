#include "battle/pools/PoolSpawner.h"

#include "battle/pools/PoolSO.h"
#include "engine/content/ContentType.h"
#include "game/root/GameManager.h"

COMPONENT(PoolSpawner)

void PoolSpawner::Init() {
  if (pool) pool->Init();
}

Ref<BackgroundBehaviour> PoolSpawner::Background() {
  return Tandrel::GameManager::Exists() ? Tandrel::GameManager::Instance().Background() : nullptr;
}
