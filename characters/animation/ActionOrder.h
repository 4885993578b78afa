#pragma once

#include <string>

#include "battle/hits/DamegeEffectType.h"
#include "battle/units/CharacterStateType.h"
#include "engine/core/Fields.h"

// One animation of the skeleton, as the rules of battle know it: they take their timing from here,
// never from the drawing. Seconds at time scale 1.
struct SpineAnimationData {
  // As the skeleton calls it.
  std::string name;
  bool isLoop = false;
  float duration = 0;
  // When it hits, if it does.
  float actionTime = 0;
  float secondActionTime = 0;
  std::string animatorTrigger;
  FIELDS(name, isLoop, duration, actionTime, secondActionTime, animatorTrigger)

  bool isIdle = false;
  bool hasAction = false;
  bool hasSecondAction = false;
  // Its place in the asset's list.
  int arrayIndex = 0;
};

// What a unit asks for by name, "Attack1", and how it is played.
struct ActionOrder {
  std::string name;
  std::string spineAnimationName;
  float defaultTimeScale = 1;
  std::string animatorTrigger;
  // What the target shows where it is hit.
  std::string hitEffectName;
  FIELDS(name, spineAnimationName, defaultTimeScale, animatorTrigger, hitEffectName)

  // The rest follows from the name.
  CharacterStateType characterStateType = CharacterStateType::Idle;
  bool hasAttack = false;
  bool hasProjectile = false;
  DamegeEffectType criticalType = DamegeEffectType::Normal;
  // Its turn in a combo, from 0.
  int attackOrderNum = 0;
  // Null when the figure has no such animation: then it cannot be played.
  SpineAnimationData* spineAnimation = nullptr;

  bool IsMoveAttack() const { return characterStateType == CharacterStateType::MoveAttack; }
  void CheckData();

  // In seconds, as the action is played by itself.
  float Duration() const { return spineAnimation->duration / defaultTimeScale; }
  float HitTime() const { return spineAnimation->actionTime / defaultTimeScale; }
};
