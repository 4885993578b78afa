#pragma once

#include "characters/hero/McMode.h"

// The hero as a wolf, who also strikes as he runs.
class McWolfMode : public McMode {
 public:
  using McMode::McMode;
  std::vector<CharacterStateType> GetCharacterStateTypeArray() const override;
};
