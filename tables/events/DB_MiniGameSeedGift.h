#pragma once

#include "tables/layer/Table.h"

class DB_InventoryView;

// Gifts that grow from seeds. There are none.
class DB_MiniGameSeedGift : public Row<DB_MiniGameSeedGift> {
  TABLE(MiniGameSeedGift)
  FIELD(int, seedGroup)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(std::vector<int>, rewardWeight)
};
