#include "tables/growth/DB_TrainingView.h"

#include "tables/common/DB_DataRequirement.h"
#include "tables/layer/Tables.h"

void CheckTrainings(TableCheck& check) {
  for (const TableRow* row : check.GetTable().Rows()) {
    const auto& training = dynamic_cast<const DB_TrainingView&>(*row);
    if (training.levelupStatus().empty()) check.Fault(*row, "levelupStatus", "it raises nothing");
    if (training.currency().empty()) check.Fault(*row, "currency", "nothing pays for it");
    if (training.levelMax() < 1) check.Fault(*row, "levelMax", "is at least 1");
    if (training.priceStr().empty()) check.Fault(*row, "priceStr", "has no price");
    if (training.priceMultiplier() < 1) check.Fault(*row, "priceMultiplier", "is at least 1");
    const auto counter = DB_DataRequirement::GetEntity(training.requirement());
    if (counter && counter->type() != RequirementType::Goal)
      check.Fault(*row, "requirement", "only counters of the kind Goal can lock it");
  }
}
