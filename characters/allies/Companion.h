#pragma once

#include <string>
#include <vector>

#include "battle/hits/IAttackable.h"
#include "characters/units/UnitBehaviour.h"
#include "characters/units/UnitInterfaces.h"

// Whoever goes along with the hero, as other units see them: the ally and the pet.
class Companion : public UnitBehaviour,
                  public IAttackable,
                  public ISpineSkeleton,
                  public IEffectContainer {
 public:
  // The ally's; of the pet, its first stone's.
  std::string identifier;

  const std::string& AttackerId() const override { return identifier; }
  bool IsBoss() const override { return false; }
  Ref<class CharacterSpineSO> CharacterSpineSO() const override;
  Ref<class SpineController> SpineController() const override { return spineController; }
  SceneObject& EffectBaseParent() const override { return Owner(); }
  std::vector<Ref<SceneObject>>& ObjectToDestroyWhenDisable() override {
    return objectToDestroyWhenDisable;
  }

 protected:
  // What was made for its figure goes with it.
  void DestroyEffects();

  Ref<class SpineController> spineController;

 private:
  std::vector<Ref<SceneObject>> objectToDestroyWhenDisable;
};
