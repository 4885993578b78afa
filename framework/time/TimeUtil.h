#pragma once

#include "engine/core/Callback.h"
#include "engine/core/Task.h"
#include "framework/time/DateTimeUtil.h"

namespace Tandrel {

// A screen's countdown or clock on the game's time. The screen keeps the source that it hands over
// and cancels it when it hides or starts another timer:
//
//   cancel.Cancel();
//   timer.emplace(cancel.Renew());
//   timer->StartAlarm(endDate, {this, &AdBuffPanel::ShowRest}, {this, &AdBuffPanel::ShowEnd});
//
// Only that ends the loops, not the timer's own end.
class TimeUtil {
 public:
  using Action = Callback<void()>;

  explicit TimeUtil(CancelSource token) : token(std::move(token)) {}
  ~TimeUtil();
  TimeUtil(const TimeUtil&) = delete;
  TimeUtil& operator=(const TimeUtil&) = delete;

  static Date timeNow() { return DateTimeUtil::Now(); }

  // Calls whenever a whole second of the game's clock begins.
  void StartWatch(Action onChange) { Watch(std::move(onChange)).Forget(); }
  Task<> Watch(Action onChange);

  // Calls whenever the time that is left passes a whole second, 0 included, and then onComplete.
  // False, and nothing is called, when the time has passed already.
  bool StartAlarm(Date targetTime, Action onChange, Action onComplete);
  Task<> Alarm(Date targetTime, Action onChange, Action onComplete);

  // Calls after each full second with the time since the start.
  bool StartStopWatch(Callback<void(Duration)> onChange);
  Task<> StopWatch(Callback<void(Duration)> onChange);

  void Stop() { token.Cancel(); }

 private:
  CancelSource token;
};

}  // namespace Tandrel
