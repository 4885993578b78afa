#pragma once

#include <functional>

// Threads that take work off the main one. What they are given must not throw.
class Helpers {
 public:
  // Does the work here, and at the same time on as many helpers as are free, up to so many. Each
  // call takes pieces of it until none is left; all have returned when this does.
  static void Share(int most, const std::function<void()>& work);

  // Leaves it to a helper; in the order given.
  static void Later(std::function<void()> work);
  // Lends a hand with all that was left to them, and waits for the rest.
  static void Finish();
};
