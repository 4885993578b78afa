#pragma once

#include <string>

#include "engine/core/Ref.h"

class CharacterSpineSO;

// Whom an ad is about.
struct AdStar {
  std::string title;
  // What he does, in a line.
  std::string line;
  Ref<CharacterSpineSO> body;
};

// The allies and beasts that appear in the game's own ads: those that the player lacks, and where
// these are few, others too.
class AdCast {
 public:
  // Everybody has his turn before one comes again.
  static AdStar Next();
};
