#pragma once

#include "tables/common/InventoryType.h"
#include "tables/layer/View.h"

// Every item that the player can own, by its name, which no two of them share.
class DB_InventoryView : public TableView {
  VIEW_FIELD(InventoryType, inventoryType)
  VIEW_FIELD(TextKey, titleLocalizationKey)
  VIEW_FIELD(SpriteName, spriteIcon)
  // From 1.
  VIEW_FIELD(int, grade)
};
