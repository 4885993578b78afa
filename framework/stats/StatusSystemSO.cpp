/*
 * Registers StatusSystemSO as a data asset through the DATA_ASSET macro.
 */
#include "framework/stats/StatusSystemSO.h"

#include "engine/content/ContentType.h"

DATA_ASSET(Orvik::StatusSystemSO)
