#pragma once

#include <memory>
#include <utility>

// What starts anew with each run of the game.
class RunState {
 public:
  // For Engine::Begin and End: all of it is as if the program had just started.
  static void Renew();

 protected:
  RunState();
  ~RunState();
  RunState(const RunState&) = delete;
  RunState& operator=(const RunState&) = delete;

 private:
  virtual void Drop() = 0;

  RunState* next;
};

// State outside of any object: of a model, a service, a cache. Declared in place of a plain static
// and used like a pointer, it is made when first asked for and gone with the run, so that a second
// run in the same program begins like the first and nobody has to clear up:
//
//   struct State {
//     std::map<std::string, BigInteger> amounts;
//     bool isLoaded = false;
//   };
//   PerRun<State> state;                           // state->isLoaded = true;
//   static inline PerRun<Event<int>> onLevelUp;    // onLevelUp += {this, &Page_Hero::Show};
//   static inline PerRun<bool, true> isKorean;     // true at first
//
// A static Ref does without: whatever it names is gone with the run.
template <class T, auto... first>
class PerRun : private RunState {
 public:
  T& operator*() {
    if (!value) value = std::make_unique<T>(first...);
    return *value;
  }
  T* operator->() { return &**this; }

  // An event is used as if it stood here itself.
  template <class E = T>
  PerRun& operator+=(typename E::Listener listener) {
    **this += std::move(listener);
    return *this;
  }
  template <class E = T>
  PerRun& operator-=(const typename E::Listener& listener) {
    **this -= listener;
    return *this;
  }
  template <class... Args>
  void operator()(Args&&... args) {
    (**this)(std::forward<Args>(args)...);
  }

 private:
  void Drop() override { value = nullptr; }

  std::unique_ptr<T> value;
};
