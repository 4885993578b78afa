#pragma once

#include <vector>

#include "engine/core/Component.h"

class Animator;
class Particles;

// Lets all that an effect consists of run faster or slower, however often it changes.
class EffectTimeScaleController : public Component {
 public:
  void SetTimeScale(float newTimeScale);
  // As it runs now is as it runs by itself.
  void SetNowSpeedDefaultOne();

 private:
  template <class T, class Speed>
  struct Part {
    Ref<T> part;
    // By itself.
    Speed speed;
  };
  void FindAll();

  std::vector<Part<Particles, float>> particleSystems;
  std::vector<Part<Animator, double>> anis;
};
