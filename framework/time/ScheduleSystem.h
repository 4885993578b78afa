#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Cancel.h"
#include "engine/core/Task.h"
#include "framework/base/ExecuteQueue.h"
#include "framework/base/Singleton.h"
#include "framework/time/DateTimeUtil.h"

namespace Orvik {

using Action = Callback<void()>;

// Something due at a date of the game's clock, once or again and again.
struct Schedule {
  double repeatSecond = 0;
  Date date;
  Action action;

  bool IsRepeat() const { return repeatSecond > 0; }
};

// Something due at a moment of game time, so that a slowed battle slows it too.
struct ScheduleInGame {
  double repeatSecond = 0;
  double time = 0;
  Action action;

  bool IsRepeat() const { return repeatSecond > 0; }
};

// The game's clock for dated and periodic work. What is registered here outlives scenes; only its
// owner takes it off, or ceases to be.
class ScheduleSystem : public Singleton<ScheduleSystem> {
 public:
  // --- Every frame ---

  void AddUpdateAction(Action action) { onUpdate += std::move(action); }
  void RemoveUpdateAction(const Action& action) { onUpdate -= action; }

  // Work for the main loop from any thread: one a frame, in the order added.
  ExecuteQueue<Action> queue;

  // --- At dates ---

  std::shared_ptr<Schedule> AddSchedule(Date date, Action action, double repeatSecond = 0);
  std::shared_ptr<Schedule> AddSchedule(std::shared_ptr<Schedule> schedule);
  // Within two frames, on the main loop. May be called from any thread.
  void AddScheduleForNow(Action action) { arrivals.Enqueue(std::move(action)); }
  // To a date that has come: it runs now and is done with, even a repeating one. Nothing comes of
  // moving one that has run or was taken off.
  void ModifyScheduleDate(std::shared_ptr<Schedule> schedule, Date newDate);
  void RemoveShedule(const std::shared_ptr<Schedule>& schedule);
  // Every one that would call the same method of the same object.
  void RemoveShedule(const Action& action);

  // --- At moments of game time ---

  std::shared_ptr<ScheduleInGame> AddScheduleInGame(double scheduledTime, Action action,
                                                    double repeatSecond = 0);
  void RemoveSheduleInGame(const Action& action);

  // --- When a second, minute, hour or day begins in Korea ---

  void AddScheduleForSecond(Action action) { onSecondChanged += std::move(action); }
  void AddScheduleForMinute(Action action) { onMinuteChanged += std::move(action); }
  void AddScheduleForHour(Action action) { onHourChanged += std::move(action); }
  void AddScheduleForDay(Action action) { onDayChanged += std::move(action); }
  void RemoveScheduleForSecond(const Action& action) { onSecondChanged -= action; }
  void RemoveScheduleForMinute(const Action& action) { onMinuteChanged -= action; }
  void RemoveScheduleForHour(const Action& action) { onHourChanged -= action; }
  void RemoveScheduleForDay(const Action& action) { onDayChanged -= action; }

  // --- The calendar in Korea ---

  static Date NowDate() { return DateTimeUtil::Now(); }
  static Date GetNextSecond() { return Next(Duration::perSecond); }
  static Date GetNextMinute() { return Next(Duration::perMinute); }
  static Date GetNextHour() { return Next(Duration::perHour); }

  bool IsSameDay(Date date1, Date date2) const;
  // A week that spans two months counts as two.
  bool IsSameWeek(Date date1, Date date2) const;
  bool IsSameMonth(Date date1, Date date2) const;
  bool IsSameYear(Date date1, Date date2) const;
  bool IsToday(Date date) const { return IsSameDay(date, NowDate()); }
  bool IsThisWeek(Date date) const { return IsSameWeek(date, NowDate()); }
  bool IsThisMonth(Date date) const { return IsSameMonth(date, NowDate()); }
  bool IsThisYear(Date date) const { return IsSameYear(date, NowDate()); }

  // When game time next has something due; the largest float when nothing is.
  double NextActionInGameTime() const;
  // For the log: how many date schedules there are, and each of them.
  void DEB() const;
  void DebugList() const;

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  static Date Next(int64_t unit) { return (NowDate() + Duration(unit)).Truncated(unit); }
  Date InKorea(Date date) const { return date.At(serverTimeOffset * 60); }

  Task<> WatchTicks();
  Task<> WatchDates();
  Task<> WatchGameTime();
  void CheckTicks();
  void TakeArrivals();
  void RunSchedules();
  void RunSchedulesInGame();
  void FollowClock(Date shown);

  int serverTimeOffset = 9;
  // Earliest first; of equals, the one added first.
  std::vector<std::shared_ptr<Schedule>> schedules;
  std::vector<std::shared_ptr<ScheduleInGame>> schedulesInGame;
  ExecuteQueue<Action> arrivals;

  Event<> onUpdate;
  Event<> onSecondChanged;
  Event<> onMinuteChanged;
  Event<> onHourChanged;
  Event<> onDayChanged;
  Date lastTriggeredDate;
  // The latest that the clock has shown since it was last set back.
  Date latestDate;

  CancelSource cts;
  CancelSource ctsIngame;
  CancelSource ctsSecond;
};

// Pays out per elapsed interval and keeps the interval's phase.
struct RepeatWorker {
  Duration interval;
  Date lastReceiveDate;

  // When the current interval began, and how many have passed since the last receipt.
  std::pair<Date, int64_t> GetNowRestTime(Date nowDate) const;
  int64_t SetReceiveDate(Date nowDate);
};

}  // namespace Orvik
