#include "tables/items/DB_InventoryConsumable.h"

#include "tables/items/DB_InventoryConsumableGroup.h"
#include "tables/items/ItemCheck.h"

void DB_InventoryConsumable::CheckRows(TableCheck& check) {
  check.Needs({"CurrencyGoldPackage", "CurrencySeedPackage", "CurrencyFlaskPackage"});
  CheckItems(check, {InventoryType::Consumable});
  ForEachEntity([&](const DB_InventoryConsumable& row) {
    const auto rewards = DB_InventoryConsumableGroup::FindEntities(
        [&](const auto& reward) { return reward.itemGroup() == row.itemGroup(); });
    if (rewards.empty())
      check.Fault(row, "itemGroup", "InventoryConsumableGroup has no rows of this group");
    if (row.rewardCount() <= 1) return;
    if (row.rewardCount() > static_cast<int>(rewards.size()))
      check.Fault(row, "rewardCount", "there are not so many rewards in it");
    for (const auto& reward : rewards)
      if (!reward->IsPlain())
        check.Fault(row, "rewardCount", reward->reward() + " can only be drawn alone");
  });
}
