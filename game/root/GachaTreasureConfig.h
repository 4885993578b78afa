#pragma once

#include <cstdint>
#include <vector>

// The constants of treasure draws, read from the tables.
struct GachaTreasureConfig {
  GachaTreasureConfig();

  int64_t maxAllTreasureLevel = 0;
  int64_t baseCost = 0;
  int64_t gachaMin = 0;
  std::vector<int64_t> gachaCount;
};
