#pragma once

#include "engine/content/DataAsset.h"

// A blow that is felt. Units play it by its name.
class CameraShakeSO : public DataAsset {
 public:
  // In seconds of game time, and world units.
  float delay = 0;
  float duration = 0.15f;
  float strength = 0.05f;
  FIELDS(delay, duration, strength)

  void PlayShake();
};
