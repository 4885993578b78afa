/*
 * Declares the pool of weapons and armor, with GachaPool as its base and CheckGachaPool for its
 * checks.
 */
#pragma once

#include "tables/gacha/DB_GachaView.h"
#include "tables/gacha/GachaPool.h"

// Weapons and armor that can be drawn.
class DB_GachaEquipment : public GachaPool<DB_GachaEquipment, DB_GachaView, DB_RandomView> {
  TABLE(GachaEquipment)

  static RowPtr<DB_GachaEquipment> GetEntityByKeyKey(std::string_view name) {
    return GetEntity(name);
  }
  static void CheckRows(TableCheck& check) {
    // Rings and necklaces are left out, as DB_GachaAccessory has them.
    CheckGachaPool(check, {InventoryType::Weapon, InventoryType::Armor});
  }
};
