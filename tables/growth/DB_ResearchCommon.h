#pragma once

#include "tables/layer/Table.h"

// The stage that opens the second place to study, rubies a second for finishing at once, and the
// longest that a level takes.
class DB_ResearchCommon : public Row<DB_ResearchCommon> {
  TABLE(ResearchCommon)
  FIELD(float, value)

  static void CheckRows(TableCheck& check);
};
