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

  // What the player gains here flies to its counter.
  Ref<UI_EffectSpawner> UIEffectSpawner;
  FIELDS(UIEffectSpawner)

 protected:
  void OnCreate() override;
  void OnStart() override;
};
