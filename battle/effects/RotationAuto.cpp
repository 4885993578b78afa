/*
 * Turns its object about z by speed times the game time of each frame.
 */
#include "battle/effects/RotationAuto.h"

#include <cmath>

#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"

COMPONENT(RotationAuto)

void RotationAuto::OnUpdate() {
  Vec3 turned = Owner().LocalRotation();
  // The remainder keeps the angle small: 350 and 20 more give 10.
  turned.z = std::fmod(turned.z + speed * static_cast<float>(Time::Delta()), 360.f);
  Owner().SetLocalRotation(turned);
}
