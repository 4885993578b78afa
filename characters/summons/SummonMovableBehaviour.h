#pragma once

#include "characters/summons/SummonBehaviour.h"

// One that runs in and out, as its skill's summonPlusData says.
class SummonMovableBehaviour : public SummonBehaviour {};
