#pragma once

#include "engine/core/Component.h"

class Skeleton;

// Lights up the figure on or below its object for a moment, so that a blow is seen. Under a hail of
// them it shows its colours in between.
class HitFlash : public Component {
 public:
  float duration = 0.14f;
  float strength = 1;
  // From one flash to the next.
  float rest = 0.35f;
  FIELDS(duration, strength, rest)
  METHODS(Flash)

  void Flash();

 protected:
  void OnStart() override;
  void OnUpdate() override;
  void OnDisable() override;

 private:
  Ref<Skeleton> figure;
  double endTime = 0;
  double nextTime = 0;
};
