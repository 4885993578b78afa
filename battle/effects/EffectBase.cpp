#include "battle/effects/EffectBase.h"

#include "engine/content/ContentType.h"

COMPONENT(EffectBase)

void EffectBase::Spawn(Vec3 position) { Owner().SetPosition(position); }
