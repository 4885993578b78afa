#include "tables/stages/DB_StageDrop.h"

#include "engine/core/TextValue.h"
#include "tables/layer/Tables.h"
#include "tables/stages/DB_Stage.h"

std::optional<std::vector<RowPtr<DB_Stage>>> DB_StageDrop::RelatedStageListUsingdropDataRelation()
    const {
  return RowsLinkingHere<DB_Stage>("dropData");
}

void DB_StageDrop::CheckRows(TableCheck& check) {
  ForEachEntity([&](const DB_StageDrop& row) {
    int64_t gold;
    if (!FromText(row.goldDrop(), gold) || gold < 0)
      check.Fault(row, "goldDrop", "is no whole number that fits");
    if (!row.specialDropType())
      check.Fault(row, "name", "no row of StageSpecialDrop belongs to it");
    const auto& least = row.normalDropAmountMin();
    const auto& most = row.normalDropAmountMax();
    const size_t count = row.normalDropInventoryItem().size();
    if (least.size() != count || most.size() != count || row.normalDropRate().size() != count)
      return check.Fault(row, "normalDropInventoryItem",
                         "the lists of items, amounts and rates are not equally long");
    for (size_t i = 0; i < count; ++i)
      if (least[i] > most[i] || most[i] > std::numeric_limits<int>::max())
        check.Fault(row, "normalDropAmountMax",
                    "is no sound amount of " + row.normalDropInventoryItem()[i]);
  });
}
