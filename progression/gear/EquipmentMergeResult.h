#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/OrderedMap.h"

// Which items were merged, and how many of which came out.
struct EquipmentMergeResult {
  std::vector<std::string> originals;
  OrderedMap<int64_t> newItems;
};
