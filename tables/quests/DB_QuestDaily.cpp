#include "tables/quests/DB_QuestDaily.h"

#include "tables/layer/Tables.h"

void DB_QuestDaily::CheckRows(TableCheck& check) {
  ForEachEntity([&](const DB_QuestDaily& row) {
    CheckQuest(check, row);
    if (row.questType() != Orvik::QuestType::daily) check.Fault(row, "questType", "is daily");
    // The others go on from what was done on earlier days.
    const auto counter = DB_DataRequirement::GetEntity(row.requirement());
    if (counter && counter->type() != RequirementType::Count)
      check.Fault(row, "requirement", "does not begin anew each day");
  });
}
