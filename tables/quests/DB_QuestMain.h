#pragma once

#include "tables/layer/DB_LocalizationKeyView.h"
#include "tables/quests/DB_QuestView.h"

// The chain that leads the player through the game: MainQuest1, MainQuest2 and so on, one at a
// time.
class DB_QuestMain : public Row<DB_QuestMain>, public DB_LocalizationKeyView, public DB_QuestView {
  TABLE(QuestMain)
  FIELD(int, order)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(Orvik::QuestType, questType)
  FIELD(NameOf<DB_DataRequirement>, requirement)
  FIELD(int64_t, requirementValue)
  // Screens show the first.
  FIELD(AmountsOf<DB_InventoryView>, reward)
  // The group of the arrows that guide the player meanwhile.
  FIELD(std::string, questTutorialIndicator)
  FIELD(ShortcutType, shortcut)

  static void CheckRows(TableCheck& check);
};
