#pragma once

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

// The first scene: signs the player in and finds his save.
class IntroScene : public Component {
 public:
  // 1 once the player has chosen to play with the prepared save.
  static inline PerRun<int> num;
};
