#pragma once

#include "engine/core/Component.h"
#include "engine/core/Task.h"

class CharacterSpineSO;
class SpineController;

// One figure of a summon that is several.
class SummonChildBehaviour : public Component {
 public:
  Ref<SpineController> spineController;
  FIELDS(spineController)

  // Dresses it as another figure, which strikes again and again from a moment later on.
  void Set(const Ref<CharacterSpineSO>& so);
  void Attack();

 private:
  Task<> AttackLater();
};
