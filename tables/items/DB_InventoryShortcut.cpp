#include "tables/items/DB_InventoryShortcut.h"

#include "tables/items/InventoryShortcutType.h"
#include "tables/layer/Tables.h"

void DB_InventoryShortcut::CheckRows(TableCheck& check) {
  for (const auto& [name, type] : EnumMembers<InventoryShortcutType>())
    if (type != InventoryShortcutType::None && type != InventoryShortcutType::End)
      check.Needs({name});
}
