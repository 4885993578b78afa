#pragma once

#include "tests/screens/Screens.h"

// How long the player waits for what he opens for the first time since the game began.
class Openings {
 public:
  // The longest frame until it has come to rest, in milliseconds of the main thread.
  struct Wait {
    double game = 0;
    double picture = 0;
    double Sum() const { return game + picture; }
  };
  // In a program of its own, which has opened nothing else, with the player as he was: the least of
  // so many tries.
  static Wait Measure(const ScreenVisit& visit, int tries);
};
