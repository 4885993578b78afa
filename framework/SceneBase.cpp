/*
 * Makes SceneBase known as a component through the COMPONENT macro.
 */
#include "framework/SceneBase.h"

#include "engine/content/ContentType.h"

COMPONENT(SceneBase)
