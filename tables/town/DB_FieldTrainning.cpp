#include "tables/town/DB_FieldTrainning.h"

#include "tables/layer/Tables.h"

void DB_FieldTrainning::CheckRows(TableCheck& check) {
  CheckTrainings(check);
  // Quests, arrows and counters know these.
  check.Needs({"Training_AttackDamage", "Training_HealthPower", "Training_HpRegen",
               "Training_Defence", "Field_Training_FlowerSellPriceUp",
               "Field_Training_TreeSellPriceUp", "Field_Training_FlowerProductSpeedUp"});
  // The page takes as many rows from the view's start as there are of that kind.
  bool isOver = false;
  for (const auto& training : View<DB_TrainingView>::Rows()) {
    if (training->trainingType() != TrainingType::Training)
      isOver = true;
    else if (isOver)
      check.faults.push_back("FieldTrainning.csv: " + training->name() +
                             " stands behind trainings of other kinds");
  }
}
