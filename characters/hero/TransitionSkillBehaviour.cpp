#include "characters/hero/TransitionSkillBehaviour.h"

#include "characters/animation/SpineController.h"
#include "engine/content/ContentType.h"
#include "engine/core/SceneObject.h"
#include "engine/motion/Animator.h"

COMPONENT(TransitionSkillBehaviour)

void TransitionSkillBehaviour::OnCreate() {
  if (!spineController->ani) spineController->ani = Owner().Find<Animator>();
}

void TransitionSkillBehaviour::SetMoveEffect(bool isOn) {
  for (const auto& effect : moveEffects) effect->SetActive(isOn);
}
