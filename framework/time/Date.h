#pragma once

#include <compare>
#include <cstdint>
#include <string>

// A length of time in ticks of 100 ns. Its parts (days, hours ...) are those of a clock that shows
// it, all negative for a negative length.
class Duration {
 public:
  static constexpr int64_t perMillisecond = 10'000;
  static constexpr int64_t perSecond = 1000 * perMillisecond;
  static constexpr int64_t perMinute = 60 * perSecond;
  static constexpr int64_t perHour = 60 * perMinute;
  static constexpr int64_t perDay = 24 * perHour;

  constexpr Duration() = default;
  explicit constexpr Duration(int64_t ticks) : ticks(ticks) {}
  static constexpr Duration OfDays(int64_t days) { return Duration(days * perDay); }
  static constexpr Duration OfHours(int64_t hours) { return Duration(hours * perHour); }
  static constexpr Duration OfMinutes(int64_t minutes) { return Duration(minutes * perMinute); }
  // Rounded to the nearest tick; a length beyond all dates stays at their end.
  static Duration OfSeconds(double seconds);

  constexpr int64_t Ticks() const { return ticks; }
  constexpr int Days() const { return static_cast<int>(ticks / perDay); }
  constexpr int Hours() const { return static_cast<int>(ticks / perHour % 24); }
  constexpr int Minutes() const { return static_cast<int>(ticks / perMinute % 60); }
  constexpr int Seconds() const { return static_cast<int>(ticks / perSecond % 60); }
  constexpr int Milliseconds() const { return static_cast<int>(ticks / perMillisecond % 1000); }
  constexpr double TotalSeconds() const { return static_cast<double>(ticks) / perSecond; }
  constexpr double TotalDays() const { return static_cast<double>(ticks) / perDay; }

  friend constexpr Duration operator+(Duration a, Duration b) {
    return Duration(a.ticks + b.ticks);
  }
  friend constexpr Duration operator-(Duration a, Duration b) {
    return Duration(a.ticks - b.ticks);
  }
  // The shortest length there is has no exact opposite.
  friend constexpr Duration operator-(Duration a) {
    return Duration(a.ticks == INT64_MIN ? INT64_MAX : -a.ticks);
  }
  friend constexpr Duration operator*(Duration a, int64_t count) {
    return Duration(a.ticks * count);
  }
  constexpr auto operator<=>(const Duration&) const = default;

 private:
  int64_t ticks = 0;
};

// What a clock somewhere shows: a reading, and how many minutes it is ahead of UTC. Dates compare
// by the instant they mean. Made empty, it is midnight of 1 January of the year 1, UTC, from where
// all ticks count.
class Date {
 public:
  constexpr Date() = default;
  Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
       int offsetMinutes = 0);
  static constexpr Date FromTicks(int64_t clockTicks, int offsetMinutes = 0) {
    Date date;
    date.clockTicks = clockTicks;
    date.offset = offsetMinutes;
    return date;
  }

  // The reading's own count, and the instant's.
  constexpr int64_t ClockTicks() const { return clockTicks; }
  constexpr int64_t UtcTicks() const { return clockTicks - offset * Duration::perMinute; }
  constexpr int OffsetMinutes() const { return offset; }

  // The same instant on another clock.
  constexpr Date At(int offsetMinutes) const {
    return FromTicks(UtcTicks() + offsetMinutes * Duration::perMinute, offsetMinutes);
  }
  // Midnight of the day that the clock shows.
  constexpr Date Midnight() const { return Truncated(Duration::perDay); }
  // The start of the unit (Duration::perHour ...) that the clock shows.
  constexpr Date Truncated(int64_t unit) const {
    return FromTicks(clockTicks - clockTicks % unit, offset);
  }

  int Year() const;
  int Month() const;
  int Day() const;
  // 1 is 1 January.
  int DayOfYear() const;
  constexpr int Hour() const { return static_cast<int>(clockTicks / Duration::perHour % 24); }
  constexpr int Minute() const { return static_cast<int>(clockTicks / Duration::perMinute % 60); }
  constexpr int Second() const { return static_cast<int>(clockTicks / Duration::perSecond % 60); }
  constexpr int Millisecond() const {
    return static_cast<int>(clockTicks / Duration::perMillisecond % 1000);
  }
  // Sunday is 0. The year 1 began on a Monday.
  constexpr int Weekday() const {
    return static_cast<int>((clockTicks / Duration::perDay + 1) % 7);
  }
  constexpr int64_t DayNumber() const { return clockTicks / Duration::perDay; }
  // Weeks begin on Monday.
  constexpr int64_t WeekNumber() const { return DayNumber() / 7; }

  // Stays within the years 1 to 9999.
  friend Date operator+(Date date, Duration span);
  friend Date operator-(Date date, Duration span) { return date + -span; }
  friend constexpr Duration operator-(Date a, Date b) {
    return Duration(a.UtcTicks() - b.UtcTicks());
  }
  friend constexpr bool operator==(Date a, Date b) { return a.UtcTicks() == b.UtcTicks(); }
  friend constexpr auto operator<=>(Date a, Date b) { return a.UtcTicks() <=> b.UtcTicks(); }

 private:
  int64_t clockTicks = 0;
  int offset = 0;
};
