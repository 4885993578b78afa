#pragma once

#include "battle/pools/PoolSpawner.h"

// Icons that fly over the screen to where a reward goes.
class UI_EffectSpawner : public PoolSpawner {};
