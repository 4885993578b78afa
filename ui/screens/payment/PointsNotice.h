#pragma once

// Tells of packages that came through the store's points programme since the last look.
class PointsNotice {
 public:
  // False when there are none.
  static bool Show();
};
