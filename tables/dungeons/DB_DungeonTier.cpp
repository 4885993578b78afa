/*
 * Adds to the shared checks of levels that the tier of each trial exists and that clearReward
 * contains the reward which that tier names.
 */
#include "tables/dungeons/DB_DungeonTier.h"

#include "tables/hero/DB_UserTier.h"
#include "tables/layer/Tables.h"

void DB_DungeonTier::CheckRows(TableCheck& check) {
  DungeonLevels::CheckRows(check);
  ForEachEntity([&](const DB_DungeonTier& row) {
    // Level 3 asks for the row Tier3; a tier with an empty reward asks nothing of clearReward.
    const auto tier = DB_UserTier::GetEntity("Tier" + std::to_string(row.level()));
    if (!tier)
      check.Fault(row, "level", "there is no such tier");
    else if (!tier->reward().empty() && !row.clearReward().Contains(tier->reward()))
      check.Fault(row, "clearReward", tier->name() + " promises " + tier->reward());
  });
}
