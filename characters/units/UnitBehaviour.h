#pragma once

#include "battle/units/CharacterType.h"
#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/core/Task.h"

class SpineController;

// What all units on the player's side are, in battle and in town.
class UnitBehaviour : public Component {
 public:
  ::CharacterType characterType = ::CharacterType::Mc;
  FIELDS(characterType)

  // What kind of body it has; whoever attacks says by itself what kind of attacker it is.
  virtual ::CharacterType UnitType() const { return characterType; }

  virtual void SetPosition(Vec3 position);
  // From now on it scrolls with the ground of the battle.
  void SetBackground();

  // The sounds of being hit and of hitting, so much later in game time.
  void DamageSignal(Ref<SpineController> spineController, float delay);
  void AttackSignal(Ref<SpineController> spineController, int attackNum, float delay);
};
