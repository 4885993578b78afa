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

  static RowPtr<DB_DataStatus> GetEntityByKeyMyKey(int key) {
    return FindEntity([=](const auto& row) { return row.idx() == key; });
  }
  // The stats whose excess comes here, and those that read this one.
  auto RelatedDataStatusListUsingmaxValueExchangeStatusRelation() const {
    return RowsLinkingHere<DB_DataStatus>("maxValueExchangeStatus");
  }
  auto RelatedDataStatusListUsingaffectedStatusRelation() const {
    return RowsLinkingHere<DB_DataStatus>("affectedStatus");
  }
  static void CheckRows(TableCheck& check);
};
