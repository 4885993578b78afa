#pragma once

#include <cstdint>
#include <string>

#include "framework/time/Date.h"

// What screens tell about a research.
class ResearchText {
 public:
  // What it gives at that level.
  static std::string Value(const std::string& research, int64_t level);
  // Until the level under way is done.
  static Duration TimeLeft(const std::string& research);
};
