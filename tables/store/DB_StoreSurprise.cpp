/*
 * Checks that each offer can be bought for some time and at least once, is marked as a surprise in
 * both type and category, and waits for a known counter.
 */
#include "tables/store/DB_StoreSurprise.h"

#include "tables/common/DB_DataRequirement.h"
#include "tables/layer/Tables.h"

void DB_StoreSurprise::CheckRows(TableCheck& check) {
  check.AboveZero({"buyLimitTime", "buyLimitCount"});
  for (const auto& offer : FindEntities()) {
    if (offer->storeType() != StoreType::Surprise ||
        offer->categoryType() != CategoryType::Surprise)
      check.Fault(*offer, "categoryType", "an offer is a surprise");
    // The counter is named in plain text, so only this lookup catches a misspelt one.
    if (!DB_DataRequirement::GetEntity(offer->requirement()))
      check.Fault(*offer, "requirement", "nobody counts " + offer->requirement());
  }
}
