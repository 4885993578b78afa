#include "characters/summons/SummonMovableBehaviour.h"

#include "engine/content/ContentType.h"

COMPONENT(SummonMovableBehaviour)
