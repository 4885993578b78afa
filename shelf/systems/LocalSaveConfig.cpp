/*
 * Registers the data asset that holds the local save's password.
 */
#include "shelf/systems/LocalSaveConfig.h"

#include "engine/content/ContentType.h"

DATA_ASSET(LocalSaveConfig)
