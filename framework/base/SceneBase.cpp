/*
 * Registers SceneBase with the engine as a component type.
 */
#include "framework/base/SceneBase.h"

#include "engine/content/ContentType.h"

COMPONENT(SceneBase)
