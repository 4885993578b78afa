#pragma once

#include <string_view>

#include "engine/core/Ref.h"

class CharacterSpineSO;

// The figures that screens show.
class ResourceManager {
 public:
  // The fallback's for a name that no figure has.
  static Ref<CharacterSpineSO> GetCharacter(std::string_view identifier);
};
