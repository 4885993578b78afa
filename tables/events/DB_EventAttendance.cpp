/*
 * Checks that a Normal board does not count more days than its group has gifts.
 */
#include "tables/events/DB_EventAttendance.h"

#include <map>

#include "tables/layer/Tables.h"

void DB_EventAttendance::CheckRows(TableCheck& check) {
  std::map<std::string, int> counts;
  std::map<std::string, RowPtr<DB_EventAttendance>> lasts;
  for (const auto& row : FindEntities()) {
    ++counts[row->eventGroup()];
    auto& last = lasts[row->eventGroup()];
    // The last row is the one of the highest order, wherever it stands; of equal orders the later
    // row wins.
    if (!last || last->order() <= row->order()) last = row;
  }
  // If the last row says day 7 and the group has six rows, that is a fault.
  for (const auto& [group, last] : lasts)
    if (last->type() == AttendanceType::Normal && last->day() > counts[group])
      check.Fault(*last, "day", "there are no gifts for so many days");
}
