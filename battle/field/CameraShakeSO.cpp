/*
 * Passes itself to the shaker of the current camera; without one, nothing happens.
 */
#include "battle/field/CameraShakeSO.h"

#include "battle/field/CameraShakeBehaviour.h"
#include "engine/content/ContentType.h"

DATA_ASSET(CameraShakeSO)

void CameraShakeSO::PlayShake() {
  if (const auto camera = CameraShakeBehaviour::Instance()) camera->PlayShake(this);
}
