#include "battle/DungeonModel.h"

#include "engine/core/Log.h"

void DungeonModel::DailyRefresh() { NotBuiltYet("DungeonModel::DailyRefresh"); }
