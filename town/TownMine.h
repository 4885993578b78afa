#pragma once

// Factories bring in a currency by themselves, also while the player is away.
class TownMine {
 public:
  // What they have made since the last time.
  static void CollectFactories();
};
