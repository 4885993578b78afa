/*
 * Checks that the town's numbers exist under the names listed; their values are not looked at. The
 * four market groups are also what the market's rows name in itemGroup.
 */
#include "tables/town/DB_FieldCommon.h"

#include "tables/layer/Tables.h"

void DB_FieldCommon::CheckRows(TableCheck& check) {
  check.Needs({"FieldEnemyCountMin", "FieldEnemyCountMax", "FieldEnemyHitCountMin",
               "WorldTreeLevelupADMaxCount", "WorldTreeLevelupADDecreaseTimePerSecond",
               "WorldTreeLevelupFastCompleteCostPerSecond", "ProductionAutoSellDiscount",
               "FieldShopWisdomStoneMax", "FieldShopResetCount", "FieldMarketGroup1",
               "FieldMarketGroup2", "FieldMarketGroup3", "FieldMarketGroup4"});
}
