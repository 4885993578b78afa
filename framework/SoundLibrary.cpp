/*
 * Makes SoundLibrary known as a data asset through the DATA_ASSET macro.
 */
#include "framework/SoundLibrary.h"

#include "engine/content/ContentType.h"

DATA_ASSET(SoundLibrary)
