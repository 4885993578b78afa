#pragma once

#include "tables/layer/Table.h"

// GlobalCoolTimeSpiritStone: seconds between any two stones of the pet.
// MergeCount: copies of a stone that make one of the next rank.
class DB_SpiritStoneCommon : public Row<DB_SpiritStoneCommon> {
  TABLE(SpiritStoneCommon, 0x4896c911df3bf79d, 0x05d56987dac482b2)
  FIELD(float, value)
};
