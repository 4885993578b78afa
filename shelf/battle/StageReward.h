#pragma once

#include <cstdint>
#include <string>

// What clearing a stage gives: so many of an item.
struct StageReward {
  std::string identifier;
  int64_t count = 0;
};
