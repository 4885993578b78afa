#include "game/GameConfig.h"

#include "engine/content/ContentType.h"

DATA_ASSET(GameConfig)
