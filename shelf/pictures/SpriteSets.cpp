/*
 * Holds the DATA_ASSET lines for two sets whose lookups stand in the header.
 */
#include "shelf/pictures/SpriteSets.h"

#include "engine/content/ContentType.h"

DATA_ASSET(CurrencySpriteSetSO)
DATA_ASSET(ProduceSpriteSetSO)
