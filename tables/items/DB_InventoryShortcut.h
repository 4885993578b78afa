#pragma once

#include "tables/items/ShortcutType.h"
#include "tables/layer/Table.h"

// Places where currencies are earned; each row is an InventoryShortcutType.
class DB_InventoryShortcut : public Row<DB_InventoryShortcut> {
  TABLE(InventoryShortcut, 0x454b79bef55a7ee1, 0x6f6a0a33c4ad4db7)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(SpriteName, spriteIcon)
  FIELD(ShortcutType, shortcut)

  static void CheckRows(TableCheck& check);
};
