#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "framework/time/Date.h"

// The game's clock and its calendar. The time is the server's, told once and counted on from there,
// so that turning the device's clock gains nothing. Days, weeks and months are Korean ones.
class DateTimeUtil {
 public:
  static constexpr int koreanOffset = 9 * 60;

  // Until the server has told its time: the device's.
  static Date Now();
  static int64_t NowTicks() { return Now().UtcTicks(); }
  static Date ktcNow() { return ToKST(Now()); }
  static Date localNow();
  static Date ToKST(Date date) { return date.At(koreanOffset); }

  // Sets the clock by the server.
  static void SetServerTime(Date serverTime);
  static Date ServerStartDate();
  // Real time when the server told its time; 0 while it has not.
  static double ServerStartTime();
  // Raised when the server has set the clock, with what the clock showed before.
  static PerRun<Event<Date>> onClockSet;

  static bool IsToday(Date date) { return IsSameDayInKST(Now(), date); }
  static bool IsSameDayInKST(Date date1, Date date2);
  // Weeks run from Monday 09:00, Korean time, but are chosen by date2's Korean weekday: early on a
  // Monday, the week that is about to begin counts.
  static bool IsSameWeekInKST(Date date1, Date date2);
  static bool IsNowWeek(Date date) { return IsSameWeekInKST(Now(), date); }
  static bool IsSameMonthInKST(Date date1, Date date2);
  static bool IsNowMonth(Date date) { return IsSameMonthInKST(Now(), date); }
  // Whether date1's Korean day is a later one than date2's.
  static bool IsSortDayInKST(Date date1, Date date2);
  static bool IsIn30Days(Date date);
  // The hour that the date shows, as an hour of the device's time zone.
  static Date UntilHour(Date date);
  static bool IsSameHour(Date date1, Date date2);

  static Duration GetRemainingDate(Date date) { return date - Now(); }
  static int64_t GetTicks(Date date) { return date.ClockTicks(); }
  // Ticks beyond all dates, as a damaged save may hold them, give the last or the first date.
  static Date ToDateTime(int64_t ticks) { return Date() + Duration(ticks); }
  static Date ConvertTime(int64_t ticks) { return ToDateTime(ticks); }
  // From twelve digits: year, month, day, hour, minute, in the device's time zone. Anything else is
  // told in the log and gives Now().
  static Date ConvertTime(std::string_view text);
  // The same, and none for anything else.
  static std::optional<Date> TryConvertTime(std::string_view text);
  // A date as people and servers write it: "2026-12-22 18:30", "12/22/2026 18:30:00 +09:00",
  // "2026-12-22T18:30:00Z"; without an offset in the device's time zone. What is no date is told in
  // the log and gives Now().
  static Date Parse(std::string_view text, bool whenErrorReturnNow);
  // None for what is no date.
  static std::optional<Date> TryParse(std::string_view text);

  static bool IsValidDate(Date date) { return date.At(0).Year() > 2023; }
  static std::pair<Date, bool> TryGetValidDate(Date date);

  // 09:00, Korean time, of the current Korean day.
  static Date GetDailyRefreshDate();
  // The next Monday at 09:00, Korean time.
  static Date GetNextWeekStart();
  static Duration CalcRemainWeek();
  // Calendar days from a to b; one less than that backwards.
  static int GetDayDifferenceInKst(Date a, Date b);

  // "12/22/2026 18:30:00 +09:00"
  static std::string GetStringForDateTime(Date date) {
    return GetStringForDateTimeOffset(ToKST(date));
  }
  static std::string GetStringForDateTimeOffset(Date date);
  // "12/22/2026 18:30:00"
  static std::string GetStringForPlainDateTime(Date date);
};
