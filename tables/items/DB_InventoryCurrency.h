#pragma once

#include "tables/items/DB_InventoryView.h"
#include "tables/items/InventoryShortcutType.h"
#include "tables/layer/DB_LocalizationKeyView.h"

// Currencies and tickets; each row is a CurrencyType.
class DB_InventoryCurrency : public Row<DB_InventoryCurrency>,
                             public DB_InventoryView,
                             public DB_LocalizationKeyView {
  TABLE(InventoryCurrency, 0x472f86a3f22bb9c7, 0x30107ea65da1c49e)
  FIELD(InventoryType, inventoryType)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(SpriteName, spriteIcon)
  FIELD(std::string, backgroundColor)
  FIELD(int, grade)
  FIELD(TextKey, explainLocalizationKey)
  // Where it is earned.
  FIELD(InventoryShortcutType, shotcutUI1)
  FIELD(InventoryShortcutType, shotcutUI2)
  FIELD(InventoryShortcutType, shotcutUI3)
  FIELD(InventoryShortcutType, shotcutUI4)
  // Products of the store that its information offers: the second when the first can't be bought.
  FIELD(std::string, currencyPackage1)
  FIELD(std::string, currencyPackage2)

  static void CheckRows(TableCheck& check);
};
