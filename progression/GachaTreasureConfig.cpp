#include "progression/GachaTreasureConfig.h"

#include "engine/core/Log.h"

GachaTreasureConfig::GachaTreasureConfig() { NotBuiltYet("GachaTreasureConfig"); }
