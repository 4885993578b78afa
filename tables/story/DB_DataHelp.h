#pragma once

#include "tables/layer/Table.h"

// What the help popup tells of a subject. The first entry of a group is the title.
class DB_DataHelp : public Row<DB_DataHelp> {
  TABLE(DataHelp, 0x480cc4cf97d7ee19, 0x69409f538888b5b6)
  FIELD(std::string, helpGroup)
  FIELD(int, order)
  FIELD(TextKey, titleLocalizationKey)
  FIELD(SpriteName, spriteIcon)

  static void CheckRows(TableCheck& check);
};
