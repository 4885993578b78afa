#pragma once

#include "tables/layer/DB_LocalizationKeyView.h"
#include "tables/quests/DB_QuestView.h"

// Quests that begin anew each day. Players keep records of them by name: rows stay once they were
// played.
class DB_QuestDaily : public Row<DB_QuestDaily>,
                      public DB_LocalizationKeyView,
                      public DB_QuestView {
  TABLE(QuestDaily)
  FIELD(int, order)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(Orvik::QuestType, questType)
  FIELD(NameOf<DB_DataRequirement>, requirement)
  FIELD(int64_t, requirementValue)
  // Paid only after an ad.
  FIELD(bool, adReward)
  FIELD(AmountsOf<DB_InventoryView>, reward)
  FIELD(ShortcutType, shortcut)

  static void CheckRows(TableCheck& check);
};
