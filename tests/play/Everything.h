#pragma once

// Makes of the player one who has it all, by the game's own rules: for tests, and to look at pages
// with a full bag.
//
//   SavedGame game;
//   Everything::Give();
class Everything {
 public:
  // All content is open, every stage won, and the purse pays for anything.
  static void Open();
  // Besides, he owns all there is, each at its highest level, and wears the best of it.
  static void Give();
};
