#pragma once

#include "framework/time/Date.h"

// Days and months are Korean ones, weeks begin on Monday at 09:00 in Korea.
enum class Period { Day, Week, Month };

// What the player gets anew with each day, week or month goes by the date when he last did. Turning
// his clock to tomorrow and back gains him nothing: what he got for a day counts until it is over.
class Renewal {
 public:
  // Whether another period has begun since.
  static bool IsDue(Period period, Date last);
  // What to write down for something that he gets or uses now: never an earlier date than before.
  static Date Stamp(Date last);
  // The date, or the beginning of the next period for one that lies beyond that: a clock that was
  // once wrong locks nothing for good. Whoever asks saves it, for tomorrow it would be a later one.
  static Date Nearest(Period period, Date last);
};
