#include "framework/time/TimeUtil.h"

#include "engine/core/Log.h"
#include "engine/core/Wait.h"

namespace Tandrel {

namespace {

using Action = TimeUtil::Action;

constexpr Duration second(Duration::perSecond);
// Nothing is wrong then: a list that shows other rows starts their countdowns anew.
constexpr const char* cancelledLine = "a countdown was cancelled";

// False when it was cancelled instead.
template <class Condition>
Task<bool> Reaches(Condition condition, CancelSource token, WaitPhase phase) {
  try {
    co_await WaitUntil(condition, token, phase);
  } catch (const Cancelled&) {
    co_return false;
  }
  co_return true;
}

// The loops are no methods, so that they may outlive their timer. One whose listener is gone has
// nobody left to cancel it and ends by itself.

Task<> RunWatch(CancelSource token, Action onChange) {
  while (!onChange.IsGone()) {
    const Date next = TimeUtil::timeNow().Truncated(Duration::perSecond) + second;
    const bool isReached =
        co_await Reaches([&] { return next < TimeUtil::timeNow(); }, token, WaitPhase::FixedStep);
    if (!isReached) {
      Log::Debug(cancelledLine);
      co_return;
    }
    onChange();
  }
}

Task<> RunAlarm(CancelSource token, Date target, Action onChange, Action onComplete) {
  // The next moment at which a whole number of seconds is left.
  Date next =
      TimeUtil::timeNow() + Duration((target - TimeUtil::timeNow()).Ticks() % Duration::perSecond);
  while (target > TimeUtil::timeNow()) {
    const bool isReached =
        co_await Reaches([&] { return next < TimeUtil::timeNow(); }, token, WaitPhase::Frame);
    if (!isReached) {
      Log::Debug(cancelledLine);
      co_return;
    }
    onChange();
    next = next + second;
  }
  onComplete();
}

Task<> RunStopWatch(CancelSource token, Callback<void(Duration)> onChange) {
  const Date start = TimeUtil::timeNow();
  for (Date next = start + second; !onChange.IsGone(); next = next + second) {
    const bool isReached =
        co_await Reaches([&] { return next <= TimeUtil::timeNow(); }, token, WaitPhase::FixedStep);
    if (!isReached) {
      Log::Debug(cancelledLine);
      co_return;
    }
    onChange(TimeUtil::timeNow() - start);
  }
}

}  // namespace

TimeUtil::~TimeUtil() { Log::Debug("a timer has gone"); }

Task<> TimeUtil::Watch(Action onChange) { return RunWatch(token, std::move(onChange)); }

bool TimeUtil::StartAlarm(Date targetTime, Action onChange, Action onComplete) {
  if (targetTime < timeNow()) return false;
  Alarm(targetTime, std::move(onChange), std::move(onComplete)).Forget();
  return true;
}

Task<> TimeUtil::Alarm(Date targetTime, Action onChange, Action onComplete) {
  return RunAlarm(token, targetTime, std::move(onChange), std::move(onComplete));
}

bool TimeUtil::StartStopWatch(Callback<void(Duration)> onChange) {
  StopWatch(std::move(onChange)).Forget();
  return true;
}

Task<> TimeUtil::StopWatch(Callback<void(Duration)> onChange) {
  return RunStopWatch(token, std::move(onChange));
}

}  // namespace Tandrel
