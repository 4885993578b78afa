#pragma once

#include <string_view>
#include <vector>

#include "engine/content/DataAsset.h"

class SpiritStoneDataSO;

// The looks of all spirit stones.
class SpiritStoneLoaderSO : public DataAsset {
 public:
  std::vector<Ref<SpiritStoneDataSO>> spiritStones;
  FIELDS(spiritStones)

  // Empty for a stone that has none.
  Ref<SpiritStoneDataSO> GetSpiritStoneData(std::string_view identifier) const;
};
