#include "town/TownManager.h"

#include "battle/spawners/UI_EffectSpawner.h"
#include "engine/content/ContentType.h"
#include "game/root/GameManager.h"

COMPONENT(TownManager)

void TownManager::OnCreate() { Instance = this; }

void TownManager::OnStart() {
  Tandrel::GameManager::Instance().townEffectSpawner = UIEffectSpawner;
}
