#include "server/EventCalendar.h"

#include <cstdio>

namespace {

// Each runs for two weeks of four, so one shop and one rush are always on; whoever starts on any
// day has at least a week of one of them.
struct Returning {
  const char* id;
  int firstWeek;
};
constexpr Returning returning[] = {
    {"MissionShop1", 0}, {"MissionShop2", 2}, {"Rush1", 1}, {"Rush2", 3}};
constexpr int weeksOn = 2;
constexpr int weeksFromRunToRun = 4;

constexpr const char* always[] = {"Event1", "Event2", "Connect1"};

// A Monday, before any clock that is set at all.
const Date firstDay(2000, 1, 10);

// Without a zone: it begins at midnight of wherever the player is.
std::string Midnight(Date day) {
  char text[16];
  std::snprintf(text, sizeof(text), "%04d%02d%02d0000", day.Year(), day.Month(), day.Day());
  return text;
}

EventRun NextRun(const Returning& event, Date date) {
  // Where the day ends last, it ends a day after it does in Korea.
  const Duration late = Duration::OfDays(1);
  Date start = firstDay + Duration::OfDays(7 * event.firstWeek);
  while (start + Duration::OfDays(7 * weeksOn) + late <= date)
    start = start + Duration::OfDays(7 * weeksFromRunToRun);
  return {event.id, Midnight(start), Midnight(start + Duration::OfDays(7 * weeksOn)), ""};
}

}  // namespace

std::vector<EventRun> EventCalendar::At(Date date) {
  std::vector<EventRun> runs;
  for (const char* id : always) runs.push_back({id, "200001010000", "999901010000", ""});
  for (const Returning& event : returning) runs.push_back(NextRun(event, date));
  return runs;
}
