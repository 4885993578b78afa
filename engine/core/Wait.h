#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <memory>
#include <optional>
#include <utility>

#include "engine/core/Cancel.h"
#include "engine/core/Task.h"
#include "engine/core/Time.h"

// Which clock looks at a wait: every frame, or every fixed step.
enum class WaitPhase { Frame, FixedStep };

// What a flow can wait for. It is looked at in every later frame (or fixed step) in the order in
// which the waits began, first in the next one.
class Wait {
 public:
  Wait(CancelSource cancel, WaitPhase phase) : cancel(std::move(cancel)), phase(phase) {}
  Wait(const Wait&) = delete;
  virtual ~Wait();

  bool await_ready() const { return cancel.IsCancelled(); }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> waiting) {
    Begin(waiting.promise());
  }
  void await_resume() const {
    // With its flow still there, it is not over but ended early.
    if (cancel.IsCancelled() || flow) throw Cancelled();
    if (failure) std::rethrow_exception(failure);
  }

  // For the frame loop: goes on with every flow whose wait is over.
  static void Run(WaitPhase phase);
  // Ends the flows that belong to a use of a pooled object which is over: now, or before any flow
  // goes on.
  static void EndOutlived();
  static void EndOutlivedSoon();
  // For the program's end: nobody goes on any more.
  static void Reset();

 protected:
  virtual bool IsDue() = 0;

 private:
  void Begin(Flow& waiting);
  bool IsOver();

  CancelSource cancel;
  WaitPhase phase;
  Flow* flow = nullptr;
  // Its place among the waits, and the frame or fixed step in which it began.
  size_t place = 0;
  int64_t begun = 0;
  std::exception_ptr failure;
};

class ClockWait : public Wait {
 public:
  ClockWait(double (*clock)(), double seconds, CancelSource cancel)
      : Wait(std::move(cancel), WaitPhase::Frame), clock(clock), due(clock() + seconds) {}

 protected:
  bool IsDue() override { return clock() >= due - Time::rounding; }

 private:
  double (*clock)();
  double due;
};

class TurnWait : public Wait {
 public:
  using Wait::Wait;

 protected:
  bool IsDue() override { return true; }
};

template <class Condition>
class ConditionWait : public Wait {
 public:
  ConditionWait(Condition condition, CancelSource cancel, WaitPhase phase)
      : Wait(std::move(cancel), phase), condition(std::move(condition)) {}

 protected:
  bool IsDue() override { return condition(); }

 private:
  Condition condition;
};

// Seconds of game time: a slowed battle slows them too.
inline ClockWait Delay(double seconds, CancelSource cancel = {}) {
  return {&Time::Game, seconds, std::move(cancel)};
}
// Seconds of real time.
inline ClockWait DelayReal(double seconds, CancelSource cancel = {}) {
  return {&Time::Real, seconds, std::move(cancel)};
}
inline TurnWait NextFrame(CancelSource cancel = {}) {
  return {std::move(cancel), WaitPhase::Frame};
}
inline TurnWait NextFixedStep(CancelSource cancel = {}) {
  return {std::move(cancel), WaitPhase::FixedStep};
}
// Until the condition holds, tested once a frame with the values of that moment. Within a flow it
// captures by reference: g++ 12 destroys twice what a lambda behind co_await holds by value.
template <std::predicate Condition>
ConditionWait<Condition> WaitUntil(Condition condition, CancelSource cancel = {},
                                   WaitPhase phase = WaitPhase::Frame) {
  return {std::move(condition), std::move(cancel), phase};
}

// Something that a flow waits for and somebody else brings about, once. Copies are the same one.
template <class T = bool>
class Completion {
 public:
  void Set(T result) const {
    if (!*value) *value = std::move(result);
  }
  bool IsSet() const { return value->has_value(); }
  Task<T> Wait(CancelSource cancel = {}) const { return Await(value, std::move(cancel)); }

 private:
  static Task<T> Await(std::shared_ptr<std::optional<T>> value, CancelSource cancel) {
    co_await WaitUntil([&] { return value->has_value(); }, cancel);
    co_return **value;
  }

  std::shared_ptr<std::optional<T>> value = std::make_shared<std::optional<T>>();
};
