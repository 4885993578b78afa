#pragma once

#include "battle/units/CharacterType.h"
#include "engine/core/Cancel.h"
#include "engine/core/Component.h"
#include "engine/core/Task.h"

class CharacterSpineSO;
class FieldGroup;
class SpineController;
class TownBattle;

// One who fights in the town for the look of it: he finds somebody, walks up and strikes. Only foes
// fall, after so many hits.
class TownFighter : public Component {
 public:
  Ref<FieldGroup> group;
  Ref<SceneObject> shadow;
  Ref<SpineController> nowSpineController;
  FIELDS(group, shadow, nowSpineController)

  // The hero's side goes no further than the front.
  void Init(TownBattle& battle, CharacterType type, const Ref<CharacterSpineSO>& looks, float range,
            float front);
  CharacterType Type() const { return type; }
  // It takes no more hits.
  bool WillDie() const { return willDead; }
  void TakeDamage();

 protected:
  void OnUpdate() override;
  void OnDisable() override { cts.Cancel(); }

 private:
  void Play(const char* action);
  void Face(float x);
  Task<> Attack();
  Task<> Die();

  Ref<TownBattle> battle;
  Ref<TownFighter> target;
  CharacterType type{};
  float attackRange = 1;
  float front = 0;
  int hitsLeft = 0;
  bool willDead = false;
  double resumeActionTime = 0;
  CancelSource cts;
};
