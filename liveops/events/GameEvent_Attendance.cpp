/*
 * Pays one reward a day by a saved step that GetReward moves on; the step, the table's days and
 * the date of the last reward decide whether another is due.
 */
#include "liveops/events/GameEvent_Attendance.h"

#include "framework/time/Renewal.h"
#include "game/save/parts/SavedPart.h"
#include "liveops/events/GameEventModel.h"
#include "tables/events/DB_Event.h"
#include "tables/events/DB_EventAttendance.h"

bool GameEvent_Attendance::isInfinity() const {
  const auto days = GameEventModel::GetAttendanceList(data()->eventGroup());
  return !days.empty() && days.front()->type() == AttendanceType::Infinity;
}

bool GameEvent_Attendance::IsOver() const {
  const auto days = GameEventModel::GetAttendanceList(data()->eventGroup());
  // With a last day of 7 the step reaches 7 on that day's reward, yet the board is over only when
  // the next day is due.
  return days.empty() ||
         (!isInfinity() && Step() >= days.back()->day() && Renewal::IsDue(Period::Day, LastDate()));
}

bool GameEvent_Attendance::CanReward() const {
  return isOn() && !IsOver() && Renewal::IsDue(Period::Day, LastDate());
}

GameEventInfo::Items GameEvent_Attendance::GetReward() {
  Items result;
  if (!CanReward()) return result;
  const auto days = GameEventModel::GetAttendanceList(data()->eventGroup());
  const int64_t step = Step();
  // An endless board wraps round: with 7 rows, step 7 pays row 0 again. CanReward has refused an
  // empty list, so the size is not zero here.
  Pay(days[step % days.size()]->reward(), step, result);
  Save("_Step", step + 1);
  StampDate();
  SavedPart::SaveToServer(SaveType::GameEvent, SavePriority::Now);
  return result;
}
