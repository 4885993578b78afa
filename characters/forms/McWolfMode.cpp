#include "characters/forms/McWolfMode.h"

#include "engine/core/Log.h"

std::vector<CharacterStateType> McWolfMode::GetCharacterStateTypeArray() const {
  NotBuiltYet("the hero as a wolf");
  return {CharacterStateType::Idle, CharacterStateType::Attack, CharacterStateType::Move,
          CharacterStateType::MoveAttack, CharacterStateType::Dead};
}
