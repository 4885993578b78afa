#pragma once

#include "tables/gacha/GachaPool.h"

// Spirit stones that can be drawn.
class DB_GachaSpiritStone : public GachaPool<DB_GachaSpiritStone, DB_RandomView> {
  TABLE(GachaSpiritStone)

  static void CheckRows(TableCheck& check) { CheckGachaPool(check, {InventoryType::SpiritStone}); }
};
