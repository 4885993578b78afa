#include "battle/stages/DungeonModel.h"

#include "engine/core/Log.h"

void DungeonModel::DailyRefresh() { NotBuiltYet("DungeonModel::DailyRefresh"); }
