#pragma once

#include <vector>

#include "engine/core/Callback.h"

// Things to do at moments of game time. An action may add, remove and reset while it runs.
class DueActions {
 public:
  void Add(double time, Callback<void()> action);
  // Every one that would call the same method of the same object.
  void Remove(const Callback<void()>& action);
  void Reset();
  // Does what is due, in the order added. Costs a comparison while nothing is.
  void Run();

 private:
  struct Entry {
    double time;
    Callback<void()> action;
  };
  std::vector<Entry> entries;
  // The earliest of them.
  double next = never;

  static constexpr double never = 1e300;
  void FindNext();
};
