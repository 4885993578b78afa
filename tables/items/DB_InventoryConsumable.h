#pragma once

#include "tables/items/DB_InventoryView.h"
#include "tables/layer/DB_LocalizationKeyView.h"

// Boxes, tickets and whatever else is opened for what is in it.
class DB_InventoryConsumable : public Row<DB_InventoryConsumable>,
                               public DB_InventoryView,
                               public DB_LocalizationKeyView {
  TABLE(InventoryConsumable, 0x4534b37d24da5c9a, 0x4a1efacc6dcae281)
  FIELD(int, order)
  FIELD(InventoryType, inventoryType)
  // The rows of DB_InventoryConsumableGroup that can be in it. Up to 1: one of them, drawn by its
  // weight. More: the first so many, all of them.
  FIELD(std::string, itemGroup)
  FIELD(int, rewardCount)
  FIELD(SpriteName, spriteIcon)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(TextKey, explainLocalizationKey)
  FIELD(int, grade)

  static void CheckRows(TableCheck& check);
};
