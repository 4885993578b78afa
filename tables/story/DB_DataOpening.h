#pragma once

#include "tables/layer/Table.h"
#include "tables/story/OpeningType.h"

// The script of the opening story, played by its order from 1 on. Popup_Opening tells what the
// words for effects, figures and animations do.
class DB_DataOpening : public Row<DB_DataOpening> {
  TABLE(DataOpening, 0x4c30517365242993, 0xb6313ad7201cca8a)
  FIELD(std::string, scene)
  FIELD(int, step)
  FIELD(OpeningType, openingType)
  FIELD(std::string, openingTypeName)
  FIELD(TextKey, characterName)
  FIELD(TextKey, textLocalizaitonKey)
  FIELD(std::string, backGroundSprite)
  FIELD(std::string, spine)
  FIELD(std::string, animation)
  FIELD(int, order)

  static void CheckRows(TableCheck& check);
};
