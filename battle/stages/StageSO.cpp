/*
 * Makes StageSO known to the content system as a data asset.
 */
#include "battle/stages/StageSO.h"

#include "engine/content/ContentType.h"

DATA_ASSET(StageSO)
