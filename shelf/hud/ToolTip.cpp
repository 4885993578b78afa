/*
 * Registers the component and includes the full types that its header only declares.
 */
#include "shelf/hud/ToolTip.h"

#include "engine/content/ContentType.h"
#include "engine/motion/Animator.h"
#include "engine/text/Text.h"
#include "ui/kit/items/Icon.h"

COMPONENT(ToolTip)
