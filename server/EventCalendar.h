#pragma once

#include <string>
#include <vector>

#include "framework/time/Date.h"

// An event's present or next run, from one date to another: "202612210000".
struct EventRun {
  std::string id;
  std::string start;
  std::string end;
  std::string picture;
};

// Which events there are, and when.
class EventCalendar {
 public:
  static std::vector<EventRun> At(Date date);
};
