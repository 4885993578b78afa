/*
 * The constructor does nothing but call NotBuiltYet with the class's name.
 */
#include "progression/treasures/GachaTreasureConfig.h"

#include "engine/core/Log.h"

GachaTreasureConfig::GachaTreasureConfig() { NotBuiltYet("GachaTreasureConfig"); }
