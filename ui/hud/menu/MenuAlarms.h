#pragma once

// What calls the player to a page of the bottom menu.
class MenuAlarms {
 public:
  // By the pages of BottomMenu.
  static bool IsCalling(int page);

 private:
  static bool Veldan();
  static bool Inventory();
  static bool Colleague();
  static bool Adventure();
  static bool Store();
};
