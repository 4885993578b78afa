/*
 * Gives ally and pet their figure's data, once spineController is set, and clears away their
 * effects.
 */
#include "characters/allies/Companion.h"

#include <utility>

#include "characters/animation/CharacterSpineSO.h"
#include "characters/animation/SpineController.h"

Ref<class CharacterSpineSO> Companion::CharacterSpineSO() const {
  return spineController->GetCharacterSpineSO();
}

void Companion::DestroyEffects() {
  // The list is emptied first, so a second call destroys nothing twice.
  for (const auto& object : std::exchange(objectToDestroyWhenDisable, {}))
    if (object) object->Destroy();
}
