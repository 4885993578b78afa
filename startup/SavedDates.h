#pragma once

// The dates in the save by which the player gets something once a day.
class SavedDates {
 public:
  // Those of a clock that was once far ahead keep nothing back for longer than until tomorrow is
  // over, whether he looks at it today or not.
  static void BringBack();
};
