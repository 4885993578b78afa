#include "tables/quests/DB_QuestMain.h"

#include "tables/common/DB_DataContentOpen.h"
#include "tables/layer/Tables.h"
#include "tables/quests/DB_QuestIndicator.h"
#include "tables/quests/QuestCounters.h"

namespace {

// From here on the quest panel takes a number for the end of the chain.
constexpr int mostQuests = 9990;
constexpr const char* clearedQuests = "MainQuestClearCount";

// Nothing that a quest asks for may wait for that quest or a later one: the chain would end there,
// and with it all that opens later.
void CheckOpen(TableCheck& check, const DB_QuestMain& row) {
  const auto counter = QuestCounter::Find(row.requirement());
  const auto gate = counter ? DB_DataContentOpen::GetEntity(counter->opensWith) : nullptr;
  if (!gate) return;
  if (!gate->enable())
    check.Fault(row, "requirement", gate->name() + " is never open");
  else if (gate->requirement() == clearedQuests && gate->requirementValue() >= row.order())
    check.Fault(
        row, "requirement",
        gate->name() + " opens only after quest " + std::to_string(gate->requirementValue()));
}

}  // namespace

void DB_QuestMain::CheckRows(TableCheck& check) {
  check.Needs({"MainQuest1"});
  check.Numbered("MainQuest");
  ForEachEntity([&](const DB_QuestMain& row) {
    CheckQuest(check, row);
    CheckOpen(check, row);
    if (row.shortcut() == ShortcutType::None || row.shortcut() == ShortcutType::End)
      check.Fault(row, "shortcut", "a tap would lead nowhere");
    if (row.order() != row.Position() + 1 || row.order() > mostQuests)
      check.Fault(row, "order", "is the number in its name, at most " + std::to_string(mostQuests));
    const auto& group = row.questTutorialIndicator();
    if (!DB_QuestIndicator::FindEntity([&](const auto& arrow) {
          return arrow.indicatorGroup() == group && arrow.step() == 1;
        }))
      check.Fault(row, "questTutorialIndicator", "QuestIndicator has no step 1 of " + group);
  });
  DB_DataContentOpen::ForEachEntity([&](const DB_DataContentOpen& gate) {
    if (gate.requirement() == clearedQuests && gate.requirementValue() > CountEntities())
      check.faults.push_back("QuestMain.csv: there are too few quests for " + gate.name() +
                             ", which opens after " + std::to_string(gate.requirementValue()));
  });
}
