#pragma once

#include <cstdint>
#include <string>

#include "framework/time/DateTimeUtil.h"

// A date in ticks under a name.
struct StringLong {
  std::string key;
  int64_t value = 0;

  Date GetDateTimeOffset() const { return DateTimeUtil::ToDateTime(value); }
};
