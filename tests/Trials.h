#pragma once

#include <cstdlib>

// How often a test repeats what it leaves to chance: so often, or as many times more as
// VELDAN_THOROUGH says.
inline int Trials(int usual) {
  const char* factor = std::getenv("VELDAN_THOROUGH");
  return usual * (factor ? std::atoi(factor) : 1);
}
