/*
 * Registers the data asset with the list of stats.
 */
#include "shelf/systems/StatusSystemSO.h"

#include "engine/content/ContentType.h"

DATA_ASSET(Orvik::StatusSystemSO)
