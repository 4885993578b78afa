#pragma once

#include "tables/common/DB_DataRequirement.h"
#include "tables/growth/DB_TrainingView.h"
#include "tables/items/DB_InventoryCurrency.h"

// The fields that all tables of trainings share.
template <class T>
class TrainingRow : public Row<T>, public DB_TrainingView {
  FIELD(int, order)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(StatName, levelupStatus)
  FIELD(NameOf<DB_InventoryCurrency>, currency)
  FIELD(float, levelUpStatusValue)
  // Locked while this counter is below the value; without a counter it is open.
  FIELD(NameOf<DB_DataRequirement>, requirement)
  FIELD(TextKey, requirementString)
  FIELD(float, requirementValue)
  FIELD(int64_t, levelMax)
  // Of the first level; each costs priceMultiplier times the one before.
  CODED(Tandrel::BigNumber, price)
  FIELD(std::string, priceStr)
  FIELD(float, priceMultiplier)
  FIELD(SpriteName, spriteIcon)
  FIELD(TrainingType, trainingType)
};
