#pragma once

#include "tables/layer/Table.h"

// What watching an ad brings for a while. AdBuff4 is there while the other three are.
class DB_AdBuff : public Row<DB_AdBuff> {
  TABLE(AdBuff)
  FIELD(StatName, status)
  FIELD(float, value)
  FIELD(float, duration)  // minutes
  FIELD(std::string, intervalType)

  static void CheckRows(TableCheck& check);
};
