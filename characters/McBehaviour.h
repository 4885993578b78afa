#pragma once

#include "engine/core/Component.h"

enum class E_BattleCheat : int;

// The hero.
class McBehaviour : public Component {
 public:
  // The one in battle now.
  static inline Ref<McBehaviour> mc;

  // Ends cool times.
  void Cheat(E_BattleCheat cheat);
};
