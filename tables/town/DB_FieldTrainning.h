#pragma once

#include "tables/growth/TrainingRow.h"

// The trainings of the hero's page and of the town.
class DB_FieldTrainning : public TrainingRow<DB_FieldTrainning> {
  TABLE(FieldTrainning)

  static void CheckRows(TableCheck& check);
};
