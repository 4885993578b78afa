#include "tables/town/DB_FieldTrainning.h"

#include "tables/layer/Tables.h"

void DB_FieldTrainning::CheckRows(TableCheck& check) {
  CheckTrainings(check);
  // Quests, arrows and counters know these.
  const auto needs = [&](std::initializer_list<std::string_view> names, TrainingType type) {
    check.Needs(names);
    for (const auto name : names)
      if (const auto row = GetEntity(name); row && row->trainingType() != type)
        check.Fault(*row, "trainingType", "is " + EnumName(type));
  };
  needs({"Training_AttackDamage", "Training_HealthPower", "Training_HpRegen", "Training_Defence"},
        TrainingType::Training);
  needs({"Field_Training_FlowerSellPriceUp", "Field_Training_TreeSellPriceUp",
         "Field_Training_FlowerProductSpeedUp"},
        TrainingType::Field);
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
