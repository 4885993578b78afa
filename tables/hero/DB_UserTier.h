#pragma once

#include "tables/hero/DB_UserCostume.h"

// The hero's promotions, from Tier0 on.
class DB_UserTier : public Row<DB_UserTier>, public DB_LocalizationKeyView {
  TABLE(UserTier, 0x46ed82c2409eaf8e, 0xf9e22d4fa35b709f)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(int, tier)
  // That the town's world tree needs for the challenge.
  FIELD(int, worldTreeLevel)
  FIELD(NameOf<DB_UserCostume>, reward)
  // All that the tier gives; that of lower ones no longer counts.
  FIELD(StatValues, statusValue)

  static void CheckRows(TableCheck& check);
};
