#pragma once

#include "engine/core/Component.h"

class SpineController;

// One figure of a summon that is several.
class SummonChildBehaviour : public Component {
 public:
  Ref<SpineController> spineController;
  FIELDS(spineController)

  void Attack();
};
