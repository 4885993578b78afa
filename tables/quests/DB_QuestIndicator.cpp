/*
 * Checks the tutorial's rows: the battle lessons must exist and have a speaker, and any row with a
 * speaker needs a valid portrait, a name and a text.
 */
#include "tables/quests/DB_QuestIndicator.h"

#include "engine/core/TextValue.h"
#include "tables/layer/Tables.h"
#include "tables/quests/BattleLesson.h"

constexpr int portraits = 12;

void DB_QuestIndicator::CheckRows(TableCheck& check) {
  // What is said in the battles of the first two chapters.
  for (const char* name : {BattleLesson::fight, BattleLesson::buffOffer, BattleLesson::buffPicked,
                           BattleLesson::elements, BattleLesson::elementsLearnt}) {
    check.Needs({name});
    // Null when the row is missing, which Needs has just reported.
    const auto row = GetEntity(name);
    if (row && row->character().empty()) check.Fault(*row, "character", "nobody says it");
  }
  ForEachEntity([&](const DB_QuestIndicator& row) {
    if (row.step() < 1) check.Fault(row, "step", "is at least 1");
    if (row.character().empty()) return;
    int number = 0;
    // Eleven characters are "Character" and two digits, so Character07 passes, Character7 and
    // Character13 do not. The size is tested first, which keeps substr within the text.
    if (row.character().size() != 11 || !row.character().starts_with("Character") ||
        !FromText(row.character().substr(9), number) || number < 1 || number > portraits)
      check.Fault(row, "character", "is Character01 to Character" + std::to_string(portraits));
    if (row.textLocalizaitonKey().empty() || row.characterName().empty())
      check.Fault(row, "textLocalizaitonKey", "there must be a name and something to say");
  });
}
