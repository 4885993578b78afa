#pragma once

#include <string_view>

// What calls the player to a page of the bottom menu.
class MenuAlarms {
 public:
  // By the pages of BottomMenu.
  static bool IsCalling(int page);
  // By the template of what a tab of such a page shows. Nothing calls to one that is not there.
  static bool IsCalling(std::string_view tabPage);
};
