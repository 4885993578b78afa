#pragma once

#include "engine/core/Ref.h"

// A static front of something of which a scene holds one: code that knows no screens can tell them
// what has changed. The thing enters itself as the controller when it is created; once it is gone,
// and in scenes that have none, calls do nothing.
template <class T>
class Connector {
 public:
  static inline Ref<T> controller;

 protected:
  // None where there is none, or when it does not return itself.
  template <class Call>
  static Ref<T> Forward(bool isEmpty, Call&& call) {
    if (isEmpty) return nullptr;
    call(*controller);
    return controller;
  }
};
