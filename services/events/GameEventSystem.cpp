#include "services/events/GameEventSystem.h"

#include "engine/core/Log.h"

void GameEventSystem::Set() { NotBuiltYet("GameEventSystem::Set"); }
void GameEventSystem::DailyRefresh() { NotBuiltYet("GameEventSystem::DailyRefresh"); }
void GameEventSystem::RefreshEvent() { NotBuiltYet("GameEventSystem::RefreshEvent"); }
