#include "characters/forms/McTransitionMode.h"

#include "engine/core/Log.h"

std::vector<CharacterStateType> McTransitionMode::GetCharacterStateTypeArray() const {
  NotBuiltYet("the hero's forms");
  return {CharacterStateType::Idle, CharacterStateType::Attack, CharacterStateType::Move,
          CharacterStateType::Dead};
}
