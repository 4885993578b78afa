#pragma once

#include "tables/store/DB_StoreView.h"

// Goods that are bought step by step, each step once. Each name holds its number.
class DB_StoreLock : public StoreGoods<DB_StoreLock> {
  TABLE(StoreLock)
  FIELD(std::string, productGroup)
  FIELD(int, step)
  FIELD(int, buyLimitCount)
};
