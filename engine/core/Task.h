#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <memory>
#include <optional>
#include <source_location>
#include <stdexcept>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/Cancel.h"
#include "engine/core/Object.h"

// Thrown at the wait of a cancelled flow, so that it cleans up on its way out.
struct Cancelled {};

// What every flow keeps beside its own variables.
class Flow {
 public:
  Flow() = default;
  ~Flow();
  Flow(const Flow&) = delete;
  Flow& operator=(const Flow&) = delete;

  // Makes it the object's: keeps its memory and, if it is pooled, ends with its present use.
  void Hold(const Object& object);
  // Whether the use that it belongs to has ended; it goes no further than its next wait.
  bool IsOutlived() const { return use && use->IsGone(); }
  // Throws Cancelled at its wait.
  void EndAtWait();
  // At a wait, itself or the flow that it waits for.
  bool IsWaiting() const;
  void Fail();
  // From now on it belongs to nobody and goes when it ends.
  void Forget();
  // After its end: a failure that nobody took is logged, and its memory given back.
  void Close();
  // Ends every forgotten flow where it waits; nothing more of it runs.
  static void DestroyForgotten();

  std::coroutine_handle<> self;
  // The flow that waits for this one, and the one that this one waits for.
  Flow* waiter = nullptr;
  Flow* awaited = nullptr;
  bool isAtWait = false;
  bool isForgotten = false;
  std::exception_ptr failure;
  const char* name = "";

 private:
  Life* held = nullptr;
  Life* use = nullptr;
};

template <class T>
class Task;

// A flow's last step: on to whoever waits for it.
struct FlowEnd {
  bool await_ready() noexcept { return false; }
  template <class Promise>
  std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> ended) noexcept {
    Flow& flow = ended.promise();
    if (Flow* waiter = std::exchange(flow.waiter, nullptr)) {
      waiter->awaited = nullptr;
      return waiter->self;
    }
    if (flow.isForgotten) flow.Close();
    return std::noop_coroutine();
  }
  void await_resume() noexcept {}
};

template <class T>
class FlowPromise : public Flow {
 public:
  FlowPromise() = default;
  // A method's flow: the first argument is its object. That of a lambda comes second.
  template <class First, class... Others>
  explicit FlowPromise(First&& first, Others&&... others) {
    if constexpr (std::is_convertible_v<std::remove_reference_t<First>*, const Object*>)
      Hold(first);
    else if constexpr (sizeof...(Others) > 0)
      HoldSecond(others...);
  }

  Task<T> get_return_object();
  std::suspend_never initial_suspend(std::source_location place = std::source_location::current()) {
    name = place.function_name();
    return {};
  }
  FlowEnd final_suspend() noexcept { return {}; }
  void unhandled_exception() { Fail(); }

 private:
  template <class Second, class... Others>
  void HoldSecond(Second& second, Others&...) {
    if constexpr (std::is_convertible_v<Second*, const Object*>) Hold(second);
  }
};

template <class T>
class ValuePromise : public FlowPromise<T> {
 public:
  using FlowPromise<T>::FlowPromise;
  template <class U>
  void return_value(U&& result) {
    value = std::forward<U>(result);
  }
  T Take() { return std::move(*value); }

 private:
  std::optional<T> value;
};

template <>
class ValuePromise<void> : public FlowPromise<void> {
 public:
  using FlowPromise<void>::FlowPromise;
  void return_void() {}
  void Take() {}
};

// A flow: a function that can wait. It runs at once up to its first wait. Await it, keep it, or
// Forget it; a flow that is dropped otherwise ends where it waits. One that its own object keeps is
// never dropped, for it keeps the object: cancel it.
//
//   Task<> BattleGate::Open() {
//     co_await Delay(0.5);
//     ...
//   }
template <class T = void>
class [[nodiscard]] Task {
 public:
  using promise_type = ValuePromise<T>;

  Task(Task&& other) noexcept : flow(std::exchange(other.flow, nullptr)) {}
  Task& operator=(Task other) noexcept {
    std::swap(flow, other.flow);
    return *this;
  }
  ~Task() {
    if (!flow) return;
    if (flow.done())
      flow.promise().Close();
    else if (flow.promise().IsWaiting())
      flow.destroy();
    else  // Dropped from inside itself: it goes on to its end.
      flow.promise().Forget();
  }

  bool IsDone() const { return !flow || flow.done(); }

  // Lets it run on by itself. A failure is logged with the names of the flows that it went through.
  void Forget() {
    if (auto forgotten = std::exchange(flow, nullptr)) {
      if (forgotten.done())
        forgotten.promise().Close();
      else
        forgotten.promise().Forget();
    }
  }

  auto operator co_await() & { return Await{flow}; }
  auto operator co_await() && { return Await{flow}; }

 private:
  friend class FlowPromise<T>;
  explicit Task(std::coroutine_handle<promise_type> flow) : flow(flow) {}

  struct Await {
    std::coroutine_handle<promise_type> flow;

    bool await_ready() const { return flow.done(); }
    template <class Waiter>
    void await_suspend(std::coroutine_handle<Waiter> waiter) {
      if (waiter.promise().IsOutlived()) throw Cancelled();
      if (flow.promise().waiter) throw std::logic_error("two flows wait for the same one");
      flow.promise().waiter = &waiter.promise();
      waiter.promise().awaited = &flow.promise();
    }
    T await_resume() {
      if (!flow.done()) throw Cancelled();
      if (auto failure = std::exchange(flow.promise().failure, nullptr))
        std::rethrow_exception(failure);
      return flow.promise().Take();
    }
  };

  std::coroutine_handle<promise_type> flow;
};

template <class T>
Task<T> FlowPromise<T>::get_return_object() {
  const auto flow =
      std::coroutine_handle<ValuePromise<T>>::from_promise(static_cast<ValuePromise<T>&>(*this));
  self = flow;
  return Task<T>(flow);
}

// Ends when all have ended; then fails if one of them did.
Task<> WhenAll(std::vector<Task<>> tasks);
