#pragma once

#include "tables/common/DB_DataRequirement.h"
#include "tables/items/DB_InventoryCurrency.h"
#include "tables/layer/CodedReaders.h"

// Trainings outside of any page.
class DB_Training : public Row<DB_Training> {
  TABLE(Training)
  FIELD(int, order)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(StatName, levelupStatus)
  FIELD(NameOf<DB_InventoryCurrency>, currency)
  FIELD(float, levelUpStatusValue)
  FIELD(NameOf<DB_DataRequirement>, requirement)
  FIELD(float, requirementValue)
  FIELD(int64_t, levelMax)
  CODED(Tandrel::BigNumber, price)
  FIELD(std::string, priceStr)
  FIELD(SpriteName, spriteIcon)
  FIELD(float, priceMultiplier)
  FIELD(TextKey, requirementString)
};
