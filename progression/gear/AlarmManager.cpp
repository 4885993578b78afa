#include "progression/gear/AlarmManager.h"

#include "engine/core/Log.h"

void AlarmManager::Dispose() { NotBuiltYet("AlarmManager::Dispose"); }
void AlarmManager::Set() {}
