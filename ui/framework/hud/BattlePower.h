#pragma once

// The banner that tells how the player's battle power has changed.
class BattlePower {
 public:
  // Nothing when it is as it was.
  static void Show();
};
