#include "server/EventCalendar.h"

#include "engine/core/Log.h"

std::vector<EventRun> EventCalendar::At(Date) {
  NotBuiltYet("EventCalendar::At");
  return {};
}
