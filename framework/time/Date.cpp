/*
 * Turns day counts into calendar dates and back by way of std::chrono, whose days count from 1970,
 * while Date counts from the year 1. Sums and lengths are held within the years 1 to 9999.
 */
#include "framework/time/Date.h"

#include <algorithm>
#include <chrono>
#include <cmath>

namespace {

// Ticks of the last moment of the year 9999.
constexpr int64_t lastTicks = 3'155'378'975'999'999'999;
// Days from 1 January of the year 1 to that of 1970.
constexpr int daysTo1970 = 719'162;

std::chrono::year_month_day Calendar(int64_t dayNumber) {
  return std::chrono::sys_days(std::chrono::days(static_cast<int>(dayNumber) - daysTo1970));
}

}  // namespace

Duration Duration::OfSeconds(double seconds) {
  const double ticks = seconds * perSecond;
  // std::clamp would let NaN through, and llround has no defined result for it.
  if (std::isnan(ticks)) return {};
  return Duration(std::llround(
      std::clamp(ticks, -static_cast<double>(lastTicks), static_cast<double>(lastTicks))));
}

Date::Date(int year, int month, int day, int hour, int minute, int second, int offsetMinutes)
    : offset(offsetMinutes) {
  // Hour, minute and second are simply added up below, so hour 24 gives midnight of the next day.
  const std::chrono::sys_days days = std::chrono::year(year) / month / day;
  clockTicks = (days.time_since_epoch().count() + daysTo1970) * Duration::perDay +
               hour * Duration::perHour + minute * Duration::perMinute +
               second * Duration::perSecond;
}

int Date::Year() const { return static_cast<int>(Calendar(DayNumber()).year()); }
int Date::Month() const {
  return static_cast<int>(static_cast<unsigned>(Calendar(DayNumber()).month()));
}
int Date::Day() const {
  return static_cast<int>(static_cast<unsigned>(Calendar(DayNumber()).day()));
}
int Date::DayOfYear() const {
  return static_cast<int>(DayNumber() - Date(Year(), 1, 1).DayNumber()) + 1;
}

Date operator+(Date date, Duration span) {
  const int64_t shift = date.offset * Duration::perMinute;
  // The span is cut first so that the sum cannot overflow.
  const int64_t ticks = std::clamp(span.Ticks(), -lastTicks, lastTicks) + date.clockTicks;
  // Both the reading and its UTC instant must stay in range: at +09:00 the lowest reading is 09:00
  // of the first day, at -05:00 the highest is five hours before the end.
  return Date::FromTicks(std::clamp<int64_t>(ticks, std::max<int64_t>(0, shift),
                                             std::min(lastTicks, lastTicks + shift)),
                         date.offset);
}
