#include "tables/hero/DB_UserCostume.h"

#include "tables/items/ItemCheck.h"
#include "tables/items/ShortcutType.h"

void DB_UserCostume::CheckRows(TableCheck& check) {
  check.Needs({"TierCostume000"});
  CheckItems(check, {InventoryType::CharacterCostume});
  CheckLevels(check);
  CheckWorn(check);
  check.Assets("spine", "CharacterSpineSO");
  // Every other look that is missing falls back to this one.
  if (const auto first = GetEntity("TierCostume000"); first && first->spine() != "Devil1_Close")
    check.Fault(*first, "spine", "the first costume is Devil1_Close");
  ForEachEntity([&](const DB_UserCostume& row) {
    if (!row.shortCutLink().empty() && !EnumParse<ShortcutType>(row.shortCutLink()))
      check.Fault(row, "shortCutLink", "leads nowhere");
    if (row.profileIcon().empty()) check.Fault(row, "profileIcon", "others can't see who wears it");
  });
}
