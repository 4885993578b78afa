/*
 * Holds the checks that daily and main quests share: something must count the requirement, its
 * value must be within reach, and the reward must pay.
 */
#include "tables/quests/DB_QuestView.h"

#include "tables/layer/Tables.h"
#include "tables/quests/QuestCounters.h"

void CheckQuest(TableCheck& check, const TableRow& row) {
  // Throws std::bad_cast for a row whose class does not implement DB_QuestView.
  const auto& quest = dynamic_cast<const DB_QuestView&>(row);
  // Most() may give no limit; then any value from 1 up passes.
  const auto counter = QuestCounter::Find(quest.requirement());
  if (!counter)
    check.Fault(row, "requirement", "nothing ever counts " + quest.requirement());
  else if (const auto most = counter->Most(); most && quest.requirementValue() > *most)
    check.Fault(row, "requirementValue",
                "can never be reached, only " + std::to_string(*most) +
                    (counter->steps == "Stage" ? ": see LastChapter in DataLevelMax.csv" : ""));
  if (quest.requirementValue() < 1) check.Fault(row, "requirementValue", "is at least 1");
  if (quest.reward().empty()) check.Fault(row, "reward", "it pays nothing");
  for (const auto& [item, count] : quest.reward())
    if (count < 1) check.Fault(row, "reward", "pays no " + item);
}
