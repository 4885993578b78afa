#pragma once

#include "characters/forms/McTransitionMode.h"

// The hero as a kangaroo: each attack is a volley of punches.
class KangarooMode : public McTransitionMode {
 public:
  using McTransitionMode::McTransitionMode;

  void LazyAttack() override;

 private:
  Task<> Box(float hitTime, CancelSource cancel);
};
