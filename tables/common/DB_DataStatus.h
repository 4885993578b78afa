#pragma once

#include "framework/stats/StatusCalculationType.h"
#include "tables/common/DB_DataStatusFinal.h"
#include "tables/layer/Table.h"

// The hero's stats: how each is worked out, where it is capped, and which it feeds.
class DB_DataStatus : public Row<DB_DataStatus> {
  TABLE(DataStatus)
  FIELD(int, idx)
  FIELD(int, calculationPriority)
  FIELD(double, defaultValue)
  // 0 or less is no cap. What goes beyond, times the ratio, is added to the exchange stat.
  FIELD(double, maxValue)
  FIELD(Link<DB_DataStatus>, maxValueExchangeStatus)
  FIELD(double, maxValueExchangeRatio)
  FIELD(Orvik::StatusCalculationType, calculationType)
  FIELD(StatName, affetingStatus)
  FIELD(Links<DB_DataStatus>, affectedStatus)
  FIELD(NameOf<DB_DataStatusFinal>, statusFinal)

  static void CheckRows(TableCheck& check);
};
