#include "battle/PoolSpawner.h"

#include "engine/core/Log.h"

void PoolSpawner::Init() { NotBuiltYet("PoolSpawner::Init"); }
