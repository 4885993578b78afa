#pragma once

#include "characters/hero/McMode.h"

// The hero as himself: a combo of three blows, each of which strikes all before him.
class McHumanMode : public McMode {
 public:
  using McMode::McMode;
  void Set() override;
  std::vector<CharacterStateType> GetCharacterStateTypeArray() const override;
  void Enter(McMode* previous) override;

  // Fits his combo to what he wears.
  void SetCostume();
};
