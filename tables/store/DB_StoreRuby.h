#pragma once

#include "tables/store/DB_StoreView.h"

// Packs of rubies.
class DB_StoreRuby : public StoreGoods<DB_StoreRuby> {
  TABLE(StoreRuby)
  FIELD(int, order)
  // "FirstPurchase": the bonus comes with the first of these packs.
  FIELD(std::string, bonusCondition1)
  FIELD(AmountsOf<DB_InventoryView>, bonus1)
  FIELD(int, valueTag)
};
