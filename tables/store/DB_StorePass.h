#pragma once

#include "tables/store/DB_StoreView.h"

// Passes that are bought one after the other. Each name holds its number.
class DB_StorePass : public StoreGoods<DB_StorePass> {
  TABLE(StorePass)
  FIELD(int, order)
  FIELD(ResetProductType, resetProduct)
  FIELD(int, buyLimitCount)
};
