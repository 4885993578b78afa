#pragma once

#include "tables/store/DB_StoreView.h"

// Offers that the player's progress opens for a while.
class DB_StoreSurprise : public StoreGoods<DB_StoreSurprise> {
  TABLE(StoreSurprise, 0x4ef3eed11714e746, 0x9c03af653e7ef19a)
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
