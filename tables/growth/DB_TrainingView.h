#pragma once

#include "tables/growth/TrainingType.h"
#include "tables/layer/CodedReaders.h"
#include "tables/layer/View.h"

// Whatever the hero trains: each level adds the same to one stat, and costs more than the one
// before. Rows of the kind Training come first, for a page reads them by their position.
class DB_TrainingView : public TableView {
  VIEW_FIELD(int, order)
  VIEW_FIELD(TextKey, titleLocalizationKey)
  VIEW_FIELD(StatName, levelupStatus)
  VIEW_FIELD(std::string, currency)
  VIEW_FIELD(float, levelUpStatusValue)
  VIEW_FIELD(std::string, requirement)
  VIEW_FIELD(TextKey, requirementString)
  VIEW_FIELD(float, requirementValue)
  VIEW_FIELD(int64_t, levelMax)
  VIEW_CODED(Tandrel::BigNumber, price)
  VIEW_FIELD(std::string, priceStr)
  VIEW_FIELD(float, priceMultiplier)
  VIEW_FIELD(SpriteName, spriteIcon)
  VIEW_FIELD(TrainingType, trainingType)
};

// What all trainings of a table must fulfil, and where they stand in the view.
void CheckTrainings(TableCheck& check);
