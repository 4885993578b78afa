#pragma once

#include "tables/growth/DB_TrainingView.h"
#include "tables/items/DB_InventoryView.h"

// The hero's growth, tier by tier: the levels of three trainings are the tier's points. Two marks
// on the way pay rewards, and who has them all at their top grows into the next tier.
class DB_GrowthTier : public Row<DB_GrowthTier> {
  TABLE(GrowthTier)
  FIELD(TextKey, groupTitleLocalizationKey)
  FIELD(TextKey, titleLocalizationKey)
  // In the tier's own points; the view's marks count on through all tiers.
  FIELD(int64_t, requirement1)
  FIELD(AmountsOf<DB_InventoryView>, reward1)
  FIELD(int64_t, requirementView1)
  FIELD(int64_t, requirement2)
  FIELD(AmountsOf<DB_InventoryView>, reward2)
  FIELD(int64_t, requirementView2)
  FIELD(NameOf<DB_TrainingView>, status1)
  FIELD(NameOf<DB_TrainingView>, status2)
  FIELD(NameOf<DB_TrainingView>, status3)
  // For good, once the tier is reached.
  FIELD(StatValues, rewardStatusValue)
  FIELD(int64_t, tier)
  FIELD(int, tierGroup)

  static void CheckRows(TableCheck& check);
};
