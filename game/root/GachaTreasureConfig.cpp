#include "game/root/GachaTreasureConfig.h"

#include "tables/treasures/DB_Treasure.h"
#include "tables/treasures/DB_TreasureCommon.h"

GachaTreasureConfig::GachaTreasureConfig() {
  DB_Treasure::ForEachEntity(
      [&](const DB_Treasure& treasure) { maxAllTreasureLevel += treasure.levelMax(); });
  const auto read = [](const char* name) {
    return static_cast<int64_t>(DB_TreasureCommon::GetEntity(name)->value());
  };
  baseCost = read("gachaCostBasic");
  gachaMin = read("gachaCountBtn2Min");
  gachaCount = {read("gachaCountBtn1"), read("gachaCountBtn2")};
}
