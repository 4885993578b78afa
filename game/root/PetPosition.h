#pragma once

#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Math.h"

// Where the pets of a party stand that has so many of them.
struct PetPosition {
  int petCount = 0;
  std::vector<Vec2> pos;
  FIELDS(petCount, pos)
};
