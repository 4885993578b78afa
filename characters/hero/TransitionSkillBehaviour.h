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
  std::vector<Maybe<SceneObject>> moveEffects;
  // An Animator beside it moves the whole body: when he is struck, and when he is himself again.
  FIELDS_OF(SkillUnitBehaviour, modeType, spineController, moveEffects)

  void SetMoveEffect(bool isOn);

 protected:
  void OnCreate() override;
};
