#pragma once

#include "tables/layer/DB_LocalizationKeyView.h"

// The places of the journey, in the order in which the hero comes through them.
class DB_StageChapter : public Row<DB_StageChapter>, public DB_LocalizationKeyView {
  TABLE(StageChapter)
  FIELD(TextKey, titleLocalizationKey)
  // Behind the battle, and behind the town's little battle.
  FIELD(std::string, mapBackground)
  FIELD(int, order)
  FIELD(SpriteName, fieldBackground)

  static void CheckRows(TableCheck& check);
};
