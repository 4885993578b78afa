#include "tables/items/DB_InventoryProduce.h"

#include <cctype>

#include "tables/layer/Tables.h"

void DB_InventoryProduce::CheckRows(TableCheck& check) {
  check.AboveZero({"price"});
  for (const auto& [name, type] : EnumMembers<ProduceType>())
    // Those with a number; the others are flags and the world tree's own.
    if (std::isdigit(static_cast<unsigned char>(name.back()))) check.Needs({name});
  ForEachEntity([&](const DB_InventoryProduce& row) {
    if (!EnumParse<ProduceType>(row.name())) check.Fault(row, "name", "is nothing that grows here");
  });
}
