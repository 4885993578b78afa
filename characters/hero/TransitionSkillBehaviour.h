#pragma once

#include "characters/animation/ModeType.h"
#include "characters/units/SkillUnitBehaviour.h"

class SpineController;

// The body of one of the hero's forms. He keeps all that he has taken, and shows one.
class TransitionSkillBehaviour : public SkillUnitBehaviour {
 public:
  ModeType modeType = ModeType::NONE;
  Ref<SpineController> spineController;
  // Shown while the form moves.
  std::vector<Ref<SceneObject>> moveEffects;
  FIELDS_OF(SkillUnitBehaviour, modeType, spineController, moveEffects)

  void SetMoveEffect(bool isOn);
};
