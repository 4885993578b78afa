#pragma once

#include "tables/growth/TrainingRow.h"

// The trainings of the growth tiers.
class DB_GrowthTraining : public TrainingRow<DB_GrowthTraining> {
  TABLE(GrowthTraining)

  static void CheckRows(TableCheck& check) { CheckTrainings(check); }
};
