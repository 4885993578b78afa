#pragma once

#include <vector>

#include "battle/effects/EffectBase.h"

class Animator;
class Particles;

// An effect with a movement and a speed of its own.
class EffectObject : public EffectBase {
 public:
  Ref<Animator> anicon;
  FIELDS_OF(EffectBase, anicon)

  void Move(Vec3 targetPos, float duration, float delay);
  // All that it consists of, and how fast each ran at first. Looked up once.
  void SearchParticles();
  std::vector<Ref<Particles>> particles;
  std::vector<float> originalSimulationSpeed;

 private:
  bool isSearch = false;
};
