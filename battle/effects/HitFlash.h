#pragma once

#include "engine/core/Component.h"

class Skeleton;

// Lights up the figure on or below its object for a moment, so that a blow is seen.
class HitFlash : public Component {
 public:
  float duration = 0.14f;
  float strength = 1;
  FIELDS(duration, strength)
  METHODS(Flash)

  void Flash();

 protected:
  void OnStart() override;
  void OnUpdate() override;
  void OnDisable() override;

 private:
  Ref<Skeleton> figure;
  double endTime = 0;
};
