#pragma once

#include "tables/store/DB_StoreView.h"

// All goods but rubies, chains and offers.
class DB_StoreProduct : public StoreGoods<DB_StoreProduct> {
  TABLE(StoreProduct)
  FIELD(int, order)
  FIELD(Hashtable<int64_t>, requirementList)
  FIELD(ResetProductType, resetProduct)
  // Until then; 0 is no limit.
  FIELD(int, buyLimitCount)
  // "new", "hot", "best" and "limited".
  FIELD(std::vector<std::string>, productTag)
  // What a product of thirty days brings on each of them.
  FIELD(AmountsOf<DB_InventoryView>, production30Day)
  // Its worth, in percent of its price.
  FIELD(int, valueTag)
  FIELD(int, layoutCount)

  static void CheckRows(TableCheck& check);
};
