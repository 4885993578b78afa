#pragma once

#include "engine/core/PerRun.h"

// A plain service of which there is one in a run, made on first use.
template <class T>
class Manager {
 public:
  static T& manager() {
    static PerRun<T> single;
    return *single;
  }
};
