#pragma once

#include "tables/common/DB_DataRequirement.h"

// What opens up in the course of the game, and the counter that each waits for.
class DB_DataContentOpen : public Row<DB_DataContentOpen> {
  TABLE(DataContentOpen, 0x4e342c2c9e922747, 0xee147c241e581887)
  FIELD(bool, enable)
  FIELD(NameOf<DB_DataRequirement>, requirement)
  FIELD(int, requirementValue)
  FIELD(TextKey, openTitle)
  FIELD(TextKey, openText)

  static void CheckRows(TableCheck& check);
};
