#pragma once

#include <string>
#include <string_view>

#include "engine/core/PerRun.h"

// Whole numbers as Koreans say them, in units of ten thousand: 123456789 is 1억2345만.
class NumberLocalizer {
 public:
  // From decimal digits, with commas or without. Shows the two highest units.
  static std::string ToString(std::string_view digits, bool inKorean = *isKorean);
  // The unit for 10000 to that power; "!" for one beyond all names.
  static std::string_view GetDivideString(size_t power, bool inKorean = *isKorean);

  // Otherwise the units are letters.
  static inline PerRun<bool, true> isKorean;
};
