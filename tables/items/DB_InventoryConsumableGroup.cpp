#include "tables/items/DB_InventoryConsumableGroup.h"

#include <limits>

#include "tables/gacha/GachaType.h"
#include "tables/items/DB_InventoryView.h"

bool DB_InventoryConsumableGroup::IsPlain() const {
  return static_cast<bool>(View<DB_InventoryView>::Find(reward()));
}

void DB_InventoryConsumableGroup::CheckRows(TableCheck& check) {
  check.Weights("itemGroup", "rewardWeight");
  check.AboveZero({"countMultiplier", "minValue"});
  ForEachEntity([&](const DB_InventoryConsumableGroup& row) {
    const bool isKnown = row.IsPlain() || EnumParse<GachaType>(row.reward()) ||
                         row.reward() == "GoldPerMinute" || row.reward() == "DicePerMinute" ||
                         row.reward() == "SeedPerMinute" || row.reward() == "FlaskPerMinute";
    if (!isKnown)
      check.Fault(row, "reward", "is neither an item nor a draw nor what minutes bring");
    if (row.maxValue() < row.minValue()) check.Fault(row, "maxValue", "is less than minValue");
    if (int64_t{row.maxValue()} * row.countMultiplier() > std::numeric_limits<int>::max())
      check.Fault(row, "maxValue", "is more than can be counted at once");
  });
}
