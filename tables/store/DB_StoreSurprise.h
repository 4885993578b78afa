#pragma once

#include "tables/store/DB_StoreView.h"

// Offers that the player's progress opens for a while.
class DB_StoreSurprise : public StoreGoods<DB_StoreSurprise> {
  TABLE(StoreSurprise)
  FIELD(int, order)
  // The counter that opens it, when it reaches exactly this.
  FIELD(std::string, requirement)
  FIELD(int, requirementValue)
  FIELD(int, buyLimitTime)  // seconds
  FIELD(int, buyLimitCount)
  FIELD(std::vector<std::string>, productTag)
  FIELD(int, valueTag)
  FIELD(int, layoutCount)

  static void CheckRows(TableCheck& check);
};
