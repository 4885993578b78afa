#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "game/counters/E_Requirement.h"

// What a counter reads that follows how far the player has come.
struct Goal {
  E_Requirement requirement;
  int64_t (*read)(std::string_view name);
  std::string_view name = {};

  // They stand in startup/Goals.cpp.
  static const std::span<const Goal> all;
};

// How far he has come by now; 0 for all other counters.
int64_t GoalValue(E_Requirement requirement);
