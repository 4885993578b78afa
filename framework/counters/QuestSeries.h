/*
 * Groups quests by name under one end date. The owner asks ShouldReset() and then calls Reset(),
 * which passes the call on to each quest.
 */
#pragma once

#include <map>
#include <memory>
#include <string>

#include "framework/counters/QuestData.h"
#include "framework/time/DateTimeUtil.h"

namespace Orvik {

ENUM(QuestType, main = 0, normal = 1, daily = 2, weekly = 3, monthly = 4, yearly = 5, forever = 6,
     custom = 7)

// Quests that begin anew together.
class QuestSeries {
 public:
  QuestSeries(std::string seriesName, QuestType type)
      : seriesName(std::move(seriesName)), type(type) {}

  std::string seriesName;
  QuestType type;
  std::map<std::string, std::shared_ptr<QuestData>> dicQuests;
  Date endDate;

  bool ShouldReset() const { return DateTimeUtil::Now() > endDate; }
  // Leaves endDate alone, so ShouldReset() stays true until the caller moves the date on. Entries
  // must not be null, and QuestData's own Reset() does nothing unless a subclass overrides it.
  void Reset() {
    for (const auto& [name, quest] : dicQuests) quest->Reset();
  }
};

}  // namespace Orvik
