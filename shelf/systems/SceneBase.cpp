/*
 * Registers the component that turns enabling and disabling into events.
 */
#include "shelf/systems/SceneBase.h"

#include "engine/content/ContentType.h"

COMPONENT(SceneBase)
