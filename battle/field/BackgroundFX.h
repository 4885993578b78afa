#pragma once

#include "engine/core/Component.h"

class Particles;
class SceneObject;

// What drifts before the camera in some places: leaves, snow, light.
class BackgroundFX : public Component {
 public:
  // Follow how the party moves, and the zoom.
  Ref<Particles> particleSystemForOrth;
  Maybe<SceneObject> transformForGradient;
  FIELDS(particleSystemForOrth, transformForGradient)
};
