#pragma once

#include "engine/core/Component.h"

// Turns its object on and on.
class RotationAuto : public Component {
 public:
  // In degrees per second of game time.
  float speed = 0;
  FIELDS(speed)

  void SetSpeed(float value) { speed = value; }

 protected:
  void OnUpdate() override;
};
