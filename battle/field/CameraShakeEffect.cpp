/*
 * Plays its shake, if it has one, each time it is enabled.
 */
#include "battle/field/CameraShakeEffect.h"

#include "battle/field/CameraShakeSO.h"
#include "engine/content/ContentType.h"

COMPONENT(CameraShakeEffect)

void CameraShakeEffect::OnEnable() {
  if (shakeSO) shakeSO->PlayShake();
}
