#pragma once

#include "characters/forms/McTransitionMode.h"

// The hero as a kangaroo.
class KangarooMode : public McTransitionMode {
 public:
  using McTransitionMode::McTransitionMode;
};
