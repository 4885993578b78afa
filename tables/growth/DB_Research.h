#pragma once

#include "tables/items/DB_InventoryCurrency.h"

// Studies that take their time: each level adds to one stat.
class DB_Research : public Row<DB_Research>, public DB_LocalizationKeyView {
  TABLE(Research)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(StatName, levelupStatus)
  // Level L gives baseValue + levelupValueIncrease x L.
  FIELD(float, baseValue)
  FIELD(float, levelupValueIncrease)
  FIELD(std::string, requirement)
  FIELD(int, requirementValue)
  FIELD(int, levelMax)
  FIELD(NameOf<DB_InventoryCurrency>, levelupCurrency)
  // Of the first level, and how much each further one costs more; the time, in seconds, likewise.
  FIELD(int, levelupBasicCost)
  FIELD(int, levelupCostIncrease)
  FIELD(int, basicTime)
  FIELD(int, leveluptimeIncrease)
  FIELD(SpriteName, icon)

  static void CheckRows(TableCheck& check);
};
