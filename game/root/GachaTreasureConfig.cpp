/*
 * Fills the settings of treasure draws from the tables when constructed, so the tables have to be
 * loaded by then.
 */
#include "game/root/GachaTreasureConfig.h"

#include "tables/treasures/DB_Treasure.h"
#include "tables/treasures/DB_TreasureCommon.h"

namespace {

template <NeededName name>
int64_t Constant() {
  // The cast drops any fraction: 2.9 would become 2.
  return static_cast<int64_t>(DB_TreasureCommon::Need<name>().value());
}

}  // namespace

GachaTreasureConfig::GachaTreasureConfig() {
  // Treasures with highest levels 10, 20 and 30 add up to 60.
  DB_Treasure::ForEachEntity(
      [&](const DB_Treasure& treasure) { maxAllTreasureLevel += treasure.levelMax(); });
  baseCost = Constant<"gachaCostBasic">();
  gachaMin = Constant<"gachaCountBtn2Min">();
  gachaCount = {Constant<"gachaCountBtn1">(), Constant<"gachaCountBtn2">()};
}
