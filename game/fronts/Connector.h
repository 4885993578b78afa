#pragma once

#include <utility>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/Ref.h"

// A static front of something of which a scene holds one: code that knows no screens can tell them
// what has changed. The thing enters itself as the controller when it is created; once it is gone,
// and in scenes that have none, calls do nothing.
//
// That is no fault: a battle goes on without its skill bar. It is an error only where the player
// misses what he was to be shown, a popup or a message. Either is logged once in a run.
template <class T>
class Connector {
 public:
  static inline Ref<T> controller;

 protected:
  static bool IsMissing(const char* line, LogLevel level = LogLevel::Debug) {
    if (controller) return false;
    if (!std::exchange(*isLogged, true)) Log::Write(level, line);
    return true;
  }
  // None where there is none, or when it does not return itself.
  template <class Call>
  static Ref<T> Forward(bool isEmpty, Call&& call) {
    if (isEmpty) return nullptr;
    call(*controller);
    return controller;
  }

 private:
  static inline PerRun<bool> isLogged;
};
