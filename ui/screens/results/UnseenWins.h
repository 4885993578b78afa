#pragma once

#include <cstdint>

#include "engine/core/OrderedMap.h"

// What was won while the player read a page, and the battles went on by themselves. He has it
// already, and is told of all of it at once when he is back.
class UnseenWins {
 public:
  static void Add(const OrderedMap<int64_t>& rewards);
};
