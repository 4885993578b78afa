#pragma once

#include "characters/hero/McMode.h"

// The hero as a beast, for as long as the skill says.
class McTransitionMode : public McMode {
 public:
  using McMode::McMode;
  std::vector<CharacterStateType> GetCharacterStateTypeArray() const override;
};
