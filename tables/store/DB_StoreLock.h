#pragma once

#include "tables/store/DB_StoreView.h"

// Goods that are bought step by step, each step once. Each name holds its number.
class DB_StoreLock : public StoreGoods<DB_StoreLock> {
  TABLE(StoreLock, 0x4fae8fba114785a1, 0x0c4ca9e9abde5bb5)
  FIELD(std::string, productGroup)
  FIELD(int, step)
  FIELD(int, buyLimitCount)
};
