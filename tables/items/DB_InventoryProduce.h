#pragma once

#include "tables/items/DB_InventoryCurrency.h"
#include "tables/items/ProduceType.h"

// What the town's farms bring forth; each row is a ProduceType.
class DB_InventoryProduce : public Row<DB_InventoryProduce>, public DB_LocalizationKeyView {
  TABLE(InventoryProduce, 0x4461d576796586aa, 0x61c15d31b30ee88c)
  FIELD(InventoryType, inventoryType)
  FIELD(ProduceType, produceType)
  // For one, from a farm of level 0.
  FIELD(int64_t, price)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(SpriteName, spriteIcon)
  FIELD(int, grade)
  // What it is paid in.
  FIELD(NameOf<DB_InventoryCurrency>, buildingOutputType)
  FIELD(std::string, priceStr)

  static void CheckRows(TableCheck& check);
};
