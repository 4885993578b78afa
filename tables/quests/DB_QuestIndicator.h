#pragma once

#include "tables/common/DB_Localization.h"
#include "tables/quests/IndicatorType.h"

// The steps of the tutorial: an arrow at something on the screen, and what somebody says before it
// shows.
class DB_QuestIndicator : public Row<DB_QuestIndicator> {
  TABLE(QuestIndicator)
  FIELD(std::string, indicatorGroup)
  // From 1. Of the arrows on the screen only the furthest step's shows.
  FIELD(int, step)
  FIELD(IndicatorType, indicatorTarget)
  FIELD(int, rotation)
  // The portrait, Character01 to Character12; empty when nobody speaks.
  FIELD(std::string, character)
  FIELD(TextKey, textLocalizaitonKey)
  FIELD(TextKey, characterName)

  static void CheckRows(TableCheck& check);
};
