/*
 * Only makes BackgroundFX a component; it holds references and runs nothing itself.
 */
#include "battle/field/BackgroundFX.h"

#include "engine/content/ContentType.h"
#include "engine/field/Particles.h"

COMPONENT(BackgroundFX)
