#include "tables/items/DB_InventoryCurrency.h"

#include "tables/items/CurrencyType.h"
#include "tables/items/ItemCheck.h"

void DB_InventoryCurrency::CheckRows(TableCheck& check) {
  CheckItems(check, {InventoryType::Currency, InventoryType::MissionShopCoin});
  for (const auto& [name, type] : EnumMembers<CurrencyType>())
    if (type != CurrencyType::NONE && type != CurrencyType::Currency_MAX &&
        type != CurrencyType::End)
      check.Needs({name});
  ForEachEntity([&](const DB_InventoryCurrency& row) {
    if (!EnumParse<CurrencyType>(row.name())) check.Fault(row, "name", "is no currency");
  });
}
