#include "battle/field/BackgroundSO.h"

#include "engine/content/ContentType.h"

DATA_ASSET(BackgroundSO)
