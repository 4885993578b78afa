#pragma once

#include "tables/layer/Table.h"

// The draws that a rewarded ad pays for, five constants for each gacha: the seconds between two of
// them, how many there are a day, and how many items one gives, from AmountMin in steps of
// AmountIncrease up to AmountMax.
class DB_GachaCommon : public Row<DB_GachaCommon> {
  TABLE(GachaCommon)
  FIELD(float, value)

  static void CheckRows(TableCheck& check);
};
