#pragma once

#include "engine/core/Component.h"

class TownBattle;
class UI_EffectSpawner;

// The town of the hub scene.
class TownManager : public Component {
 public:
  // Empty outside the hub.
  static inline Ref<TownManager> Instance;
  static inline Ref<TownBattle> Battle;

  Ref<UI_EffectSpawner> UIEffectSpawner;
};
