#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "tables/items/ShortcutType.h"

// The last main quest is done, or the player asks what he could do now.
struct MainQuestsDone {};

// What is left to do at the end of the road.
struct LaterGoal {
  std::string title;
  // A sprite.
  std::string icon;
  // Where it is done.
  ShortcutType place = ShortcutType::None;
  // How much of it he has. What begins anew again and again has no end: all of it is 0.
  int64_t reached = 0;
  int64_t all = 0;
  bool countsLevels = false;

  // Those that he has not done, the endless ones first.
  static std::vector<LaterGoal> GetList();
};
