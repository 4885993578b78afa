#pragma once

#include "tables/gacha/DB_GachaView.h"
#include "tables/gacha/GachaPool.h"

// Rings and necklaces that can be drawn.
class DB_GachaAccessory : public GachaPool<DB_GachaAccessory, DB_GachaView, DB_RandomView> {
  TABLE(GachaAccessory)

  static void CheckRows(TableCheck& check) {
    CheckGachaPool(check, {InventoryType::Ring, InventoryType::Necklace});
  }
};
