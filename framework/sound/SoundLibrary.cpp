/*
 * Registers the asset type that lists effect and music clips.
 */
#include "framework/sound/SoundLibrary.h"

#include "engine/content/ContentType.h"

DATA_ASSET(SoundLibrary)
