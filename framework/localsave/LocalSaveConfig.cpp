/*
 * Registers LocalSaveConfig with the engine as a data asset type.
 */
#include "framework/localsave/LocalSaveConfig.h"

#include "engine/content/ContentType.h"

DATA_ASSET(LocalSaveConfig)
