#include "tables/skills/DB_SpiritStone.h"

#include "tables/items/ItemCheck.h"
#include "tables/skills/HitCheck.h"

void DB_SpiritStone::CheckRows(TableCheck& check) {
  CheckItems(check, {InventoryType::SpiritStone});
  CheckLevels(check);
  CheckHits(check);
  check.AboveZero({"coolTime", "attackDamageBase"});
  ForEachEntity([&](const DB_SpiritStone& row) {
    if (row.rank() != row.Position() + 1)
      check.Fault(row, "rank", "stones stand in the order of their ranks");
    if (row.attributeType().empty()) check.Fault(row, "attributeType", "a stone needs an element");
  });
}
