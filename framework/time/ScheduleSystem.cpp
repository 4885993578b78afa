#include "framework/time/ScheduleSystem.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/core/Wait.h"

namespace Orvik {

namespace {

bool IsEarlier(const std::shared_ptr<Schedule>& a, const std::shared_ptr<Schedule>& b) {
  return a->date < b->date;
}

bool IsEarlierInGame(const std::shared_ptr<ScheduleInGame>& a,
                     const std::shared_ptr<ScheduleInGame>& b) {
  return a->time < b->time;
}

template <class Record, class Order>
void Insert(std::vector<std::shared_ptr<Record>>& list, std::shared_ptr<Record> record,
            Order order) {
  list.insert(std::upper_bound(list.begin(), list.end(), record, order), std::move(record));
}

void RunAction(const Action& action) {
  Guard([&] { action(); }, [&] { return "schedule " + action.Describe(); });
}

// A stretch of due records at the list's front, taken before any of them runs: what they remove,
// add or move meanwhile is respected, but nothing new is taken up.
template <class Record, class Order, class IsDue, class Advance>
void RunDue(std::vector<std::shared_ptr<Record>>& list, Order order, IsDue isDue, Advance advance) {
  const auto end = std::find_if_not(list.begin(), list.end(), isDue);
  const std::vector<std::shared_ptr<Record>> due(list.begin(), end);
  for (const auto& record : due) {
    const auto place = std::find(list.begin(), list.end(), record);
    if (place == list.end() || !isDue(record)) continue;
    // A one-shot is out of the list before it runs, whatever it does.
    list.erase(place);
    if (record->IsRepeat() && !record->action.IsGone()) {
      advance(*record);
      Insert(list, record, order);
    }
    RunAction(record->action);
  }
}

}  // namespace

void ScheduleSystem::OnCreate() {
  Singleton::OnCreate();
  if (!IsInstance()) return;
  DateTimeUtil::onClockSet += {this, &ScheduleSystem::FollowClock};
  WatchTicks().Forget();
  WatchDates().Forget();
  WatchGameTime().Forget();
}

void ScheduleSystem::OnUpdate() {
  FollowClock(latestDate);
  onUpdate();
  Action action;
  if (queue.TryDequeue(action)) RunAction(action);
}

void ScheduleSystem::OnDestroy() {
  cts.Cancel();
  ctsIngame.Cancel();
  ctsSecond.Cancel();
  // It may be one of its own actions that ends it: the others are not to run any more.
  schedules.clear();
  schedulesInGame.clear();
  queue.Clear();
  onSecondChanged = onMinuteChanged = onHourChanged = onDayChanged = {};
}

// --- Ticks ---

Task<> ScheduleSystem::WatchTicks() {
  const CancelSource cancel = ctsSecond.Renew();
  while (true) {
    const Date target = GetNextSecond();
    // The target lies further ahead than the next second once the clock was set back.
    co_await WaitUntil([&] { return target < NowDate() || target > GetNextSecond(); }, cancel);
    CheckTicks();
  }
}

void ScheduleSystem::CheckTicks() {
  if (lastTriggeredDate > NowDate()) return;
  const Date last = InKorea(lastTriggeredDate), now = InKorea(NowDate());
  lastTriggeredDate = NowDate();
  const auto isNew = [&](int64_t unit) {
    return last.ClockTicks() / unit != now.ClockTicks() / unit;
  };
  if (isNew(Duration::perDay)) onDayChanged();
  if (isNew(Duration::perHour)) onHourChanged();
  if (isNew(Duration::perMinute)) onMinuteChanged();
  if (isNew(Duration::perSecond)) onSecondChanged();
}

// The device's clock may be ahead until the server tells the time, or the player turns it back.
// Nothing may then fall silent until the difference has passed.
void ScheduleSystem::FollowClock(Date shown) {
  const Date now = NowDate(), latest = std::max(latestDate, shown);
  latestDate = std::max(latest, now);
  const Duration back = latest - now;
  // Clocks tremble, and no day may begin twice for that.
  if (back < Duration(Duration::perSecond)) return;

  latestDate = now;
  lastTriggeredDate = std::min(lastTriggeredDate, now);
  for (const auto& schedule : schedules) {
    // What was due by the old time still is; what repeats keeps its rhythm.
    if (schedule->date <= latest)
      schedule->date = std::min(schedule->date, now);
    else if (schedule->date - latest <= Duration::OfSeconds(schedule->repeatSecond))
      schedule->date = schedule->date - back;
  }
  std::stable_sort(schedules.begin(), schedules.end(), IsEarlier);
}

// --- Dates ---

std::shared_ptr<Schedule> ScheduleSystem::AddSchedule(Date date, Action action,
                                                      double repeatSecond) {
  return AddSchedule(std::make_shared<Schedule>(Schedule{repeatSecond, date, std::move(action)}));
}

std::shared_ptr<Schedule> ScheduleSystem::AddSchedule(std::shared_ptr<Schedule> schedule) {
  if (!schedule) return schedule;
  RemoveShedule(schedule);
  Insert(schedules, schedule, IsEarlier);
  return schedule;
}

void ScheduleSystem::TakeArrivals() {
  Action action;
  while (arrivals.TryDequeue(action)) AddSchedule(NowDate(), std::move(action));
}

// Holds the schedule, for its action may well drop the job that it belongs to.
void ScheduleSystem::ModifyScheduleDate(std::shared_ptr<Schedule> schedule, Date newDate) {
  if (std::erase(schedules, schedule) == 0) return;
  schedule->date = newDate;
  if (newDate <= NowDate())
    RunAction(schedule->action);
  else
    Insert(schedules, schedule, IsEarlier);
}

void ScheduleSystem::RemoveShedule(const std::shared_ptr<Schedule>& schedule) {
  std::erase(schedules, schedule);
}

void ScheduleSystem::RemoveShedule(const Action& action) {
  TakeArrivals();
  std::erase_if(schedules, [&](const auto& schedule) { return schedule->action == action; });
}

Task<> ScheduleSystem::WatchDates() {
  const CancelSource cancel = cts.Renew();
  while (true) {
    co_await WaitUntil(
        [&] {
          TakeArrivals();
          return !schedules.empty() && schedules.front()->date < NowDate();
        },
        cancel);
    RunSchedules();
  }
}

void ScheduleSystem::RunSchedules() {
  RunDue(
      schedules, IsEarlier, [](const auto& schedule) { return schedule->date <= NowDate(); },
      [](Schedule& schedule) {
        const Duration interval = Duration::OfSeconds(schedule.repeatSecond);
        const Date next = schedule.date + interval;
        // After a pause it runs once, not once for each time missed.
        schedule.date = next < NowDate() ? NowDate() + interval : next;
      });
}

// --- Game time ---

std::shared_ptr<ScheduleInGame> ScheduleSystem::AddScheduleInGame(double scheduledTime,
                                                                  Action action,
                                                                  double repeatSecond) {
  if (std::isnan(scheduledTime)) throw std::invalid_argument("a schedule needs a time");
  auto schedule = std::make_shared<ScheduleInGame>(
      ScheduleInGame{repeatSecond, scheduledTime, std::move(action)});
  Insert(schedulesInGame, schedule, IsEarlierInGame);
  return schedule;
}

void ScheduleSystem::RemoveSheduleInGame(const Action& action) {
  std::erase_if(schedulesInGame, [&](const auto& schedule) { return schedule->action == action; });
}

double ScheduleSystem::NextActionInGameTime() const {
  return schedulesInGame.empty() ? std::numeric_limits<float>::max()
                                 : schedulesInGame.front()->time;
}

Task<> ScheduleSystem::WatchGameTime() {
  const CancelSource cancel = ctsIngame.Renew();
  while (true) {
    co_await WaitUntil([this] { return NextActionInGameTime() < Time::Game(); }, cancel);
    RunSchedulesInGame();
  }
}

void ScheduleSystem::RunSchedulesInGame() {
  const double now = Time::Game();
  RunDue(
      schedulesInGame, IsEarlierInGame, [&](const auto& schedule) { return schedule->time < now; },
      [&](ScheduleInGame& schedule) { schedule.time = now + schedule.repeatSecond; });
}

// --- The calendar ---

bool ScheduleSystem::IsSameDay(Date date1, Date date2) const {
  return InKorea(date1).DayNumber() == InKorea(date2).DayNumber();
}

bool ScheduleSystem::IsSameWeek(Date date1, Date date2) const {
  return IsSameMonth(date1, date2) && InKorea(date1).WeekNumber() == InKorea(date2).WeekNumber();
}

bool ScheduleSystem::IsSameMonth(Date date1, Date date2) const {
  return IsSameYear(date1, date2) && InKorea(date1).Month() == InKorea(date2).Month();
}

bool ScheduleSystem::IsSameYear(Date date1, Date date2) const {
  return InKorea(date1).Year() == InKorea(date2).Year();
}

void ScheduleSystem::DEB() const { Log::Error(std::to_string(schedules.size())); }

void ScheduleSystem::DebugList() const {
  for (const auto& schedule : schedules)
    Log::Error(DateTimeUtil::GetStringForDateTimeOffset(schedule->date) + ",," +
               schedule->action.Describe());
}

// --- Receipts ---

std::pair<Date, int64_t> RepeatWorker::GetNowRestTime(Date nowDate) const {
  if (interval <= Duration()) throw std::invalid_argument("a repeated receipt needs an interval");
  const int64_t count = (nowDate - lastReceiveDate).Ticks() / interval.Ticks();
  return {lastReceiveDate + interval * count, count};
}

int64_t RepeatWorker::SetReceiveDate(Date nowDate) {
  const auto [date, count] = GetNowRestTime(nowDate);
  lastReceiveDate = date;
  return count;
}

}  // namespace Orvik
