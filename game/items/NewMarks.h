#pragma once

#include <string_view>
#include <utility>

// The marks "new" that items bear in lists: from when the player gets one until he turns away from
// a list that shows it. Drawing a row leaves its mark alone, so that it can be seen.
class NewMarks {
 public:
  // He has seen all of these: rows of a table, or anything with a name.
  template <class Rows>
  static void TurnOff(const Rows& rows) {
    bool isAny = false;
    for (const auto& row : rows) isAny |= Forget(row->name());
    if (isAny) Save();
  }
  static void TurnOff(std::string_view identifier) {
    if (Forget(identifier)) Save();
  }

 private:
  // Whether it was new.
  static bool Forget(std::string_view identifier);
  static void Save();
};
