/*
 * Keeps the clock, answers calendar questions, and reads and writes dates as text. SetServerTime
 * stores the server's time beside the real time in anchor, and Now counts on from that pair;
 * before that it gives the device's clock. Korean days come from ToKST, while StartOfDay gives
 * midnight UTC, which is 09:00 in Korea, and the daily and weekly limits rest on this. DateReader
 * throws for a bad text: Parse turns that into a log line and Now(), TryParse into an empty
 * result.
 */
#include "framework/time/DateTimeUtil.h"

#include <array>
#include <chrono>
#include <cstdio>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/core/TextValue.h"
#include "engine/core/Time.h"
#include "engine/system/Device.h"

namespace {

// The server's time and the real time at which it came.
struct Anchor {
  bool isTold = false;
  Date server;
  double real = 0;
};
PerRun<Anchor> anchor;

// The 719162 days from the year 1 to 1970, times Duration::perDay.
constexpr int64_t ticksTo1970 = 621'355'968'000'000'000;

Date DeviceNow() { return Date::FromTicks(Time::Device() + ticksTo1970); }

int DeviceOffset(int64_t utcTicks) {
  return Device::UtcOffsetMinutes((utcTicks - ticksTo1970) / Duration::perSecond);
}

// What a clock in the device's time zone shows, as a date.
Date InDeviceZone(int64_t clockTicks) {
  // The offset may change with the instant, which is only known once the offset is.
  const int guess = DeviceOffset(clockTicks);
  // The first lookup took the reading as if it were UTC; this one uses the instant that the guess
  // leads to. At +09:00 a reading of 12:00 is looked up at 12:00 UTC first, then at 03:00 UTC.
  return Date::FromTicks(clockTicks, DeviceOffset(clockTicks - guess * Duration::perMinute));
}

// The Monday of the date's week, as a day number.
int64_t MondayOf(Date date) { return date.WeekNumber() * 7; }

Date StartOfDay(int64_t dayNumber) { return Date::FromTicks(dayNumber * Duration::perDay); }

// Reads a written date from its start to its end.
class DateReader {
 public:
  // Holds a view, so the text must outlive the reader.
  explicit DateReader(std::string_view text) : text(Trim(text)) {}

  // Throws for a text that is none.
  Date Read() {
    const auto first = Number();
    const char separator = Take("-/.");
    const auto second = Number();
    if (Take("-/.") != separator) Fail("its day and month are written in different ways");
    const auto third = Number();
    // A first number of four digits is the year, and month and day follow; otherwise the order is
    // month, day, year. So "2026-12-22" and "12/22/2026" mean the same day.
    const bool isYearFirst = first >= 1000;
    const auto year = isYearFirst ? first : third;
    const auto month = isYearFirst ? second : first;
    const auto day = isYearFirst ? third : second;
    const std::chrono::year_month_day calendar{std::chrono::year(year), std::chrono::month(month),
                                               std::chrono::day(day)};
    // Also refuses days that their month lacks, such as 30 February.
    if (year < 1 || year > 9999 || !calendar.ok()) Fail("there is no such day");

    int hour = 0, minute = 0;
    int64_t ticks = 0;
    // Without a time it stays midnight, and whatever follows is read as an offset.
    if (!text.empty() && (text[0] == 'T' || text[0] == ' ')) {
      text = Trim(text.substr(1));
      hour = Number();
      Take(":");
      minute = Number();
      if (TakeIf(':')) ticks = Number() * Duration::perSecond;
      if (ticks >= Duration::perMinute) Fail("there is no such time");
      if (TakeIf('.')) ticks += Fraction();
      text = Trim(text);
      // Must come before the check of the hour, since it turns the twelve-hour reading into one
      // from 0 to 23.
      ReadHalf(hour);
      if (hour > 23 || minute > 59) Fail("there is no such time");
    }
    const Date date(year, month, day, hour, minute);
    return ReadOffset(date.ClockTicks() + ticks);
  }

 private:
  [[noreturn]] static void Fail(const char* what) { throw std::invalid_argument(what); }

  int Number() {
    size_t length = 0;
    // Stops after four digits: enough for a year or an offset like "0900". Digits left over make
    // the next step fail.
    while (length < text.size() && length < 4 && text[length] >= '0' && text[length] <= '9')
      ++length;
    int number;
    if (!FromText(text.substr(0, length), number)) Fail("a number is missing");
    text.remove_prefix(length);
    return number;
  }
  int64_t Fraction() {
    int64_t ticks = 0, unit = Duration::perSecond / 10;
    // ".5" gives 5 * 1,000,000 ticks, half a second. After seven digits the unit is 0, so further
    // ones are passed over without effect.
    for (; !text.empty() && text[0] >= '0' && text[0] <= '9'; text.remove_prefix(1), unit /= 10)
      ticks += (text[0] - '0') * unit;
    return ticks;
  }
  char Take(std::string_view allowed) {
    if (text.empty() || allowed.find(text[0]) == std::string_view::npos)
      Fail("it is not written like a date");
    const char taken = text[0];
    text.remove_prefix(1);
    return taken;
  }
  bool TakeIf(char wanted) {
    if (text.empty() || text[0] != wanted) return false;
    text.remove_prefix(1);
    return true;
  }
  // "PM" after the hours of a twelve-hour clock.
  void ReadHalf(int& hour) {
    const bool isMorning = text.starts_with("AM"), isEvening = text.starts_with("PM");
    if (!isMorning && !isEvening) return;
    if (hour < 1 || hour > 12) Fail("there is no such time");
    // 12 AM becomes 0, 12 PM stays 12 and 1 PM becomes 13.
    hour = hour % 12 + (isEvening ? 12 : 0);
    text = Trim(text.substr(2));
  }
  Date ReadOffset(int64_t clockTicks) {
    if (text.empty()) return InDeviceZone(clockTicks);
    if (text == "Z") return Date::FromTicks(clockTicks);
    const int sign = Take("+-") == '+' ? 1 : -1;
    // "+0930" comes as 930 and gives 9 * 60 + 30 = 570 minutes; "+09" gives 540.
    const int hours = Number();
    // "+0900" holds both.
    const int minutes = TakeIf(':')    ? hours * 60 + Number()
                        : hours >= 100 ? hours / 100 * 60 + hours % 100
                                       : hours * 60;
    // The offset must end the text, and 14 hours is the furthest accepted either way.
    if (!text.empty() || minutes > 14 * 60) Fail("there is no such offset");
    return Date::FromTicks(clockTicks, sign * minutes);
  }

  std::string_view text;
};

std::string Write(const char* format, Date date) {
  std::array<char, 64> buffer;
  // The sign is written apart, so that -30 minutes comes out as "-00:30".
  const int minutes = std::abs(date.OffsetMinutes());
  // The format must take nine values in just this order: month, day, year, hour, minute, second,
  // sign, and the offset's hours and minutes.
  const int length =
      std::snprintf(buffer.data(), buffer.size(), format, date.Month(), date.Day(), date.Year(),
                    date.Hour(), date.Minute(), date.Second(), date.OffsetMinutes() < 0 ? '-' : '+',
                    minutes / 60, minutes % 60);
  return {buffer.data(), static_cast<size_t>(length)};
}

}  // namespace

PerRun<Event<Date>> DateTimeUtil::onClockSet;

Date DateTimeUtil::Now() {
  if (!anchor->isTold) return DeviceNow();
  // Real time gives just the length since the anchor, so a change of the device's clock does not
  // enter here.
  return anchor->server + Duration::OfSeconds(Time::Real() - anchor->real);
}

Date DateTimeUtil::localNow() {
  const Date now = Now();
  return now.At(DeviceOffset(now.UtcTicks()));
}

void DateTimeUtil::SetServerTime(Date serverTime) {
  // Read before the anchor is replaced, as Now() depends on it. Listeners are called afterwards,
  // so Now() already gives them the new time.
  const Date before = Now();
  *anchor = {true, serverTime.At(0), Time::Real()};
  onClockSet(before);
}

// The empty Date until the server has told its time.
Date DateTimeUtil::ServerStartDate() { return anchor->server; }
double DateTimeUtil::ServerStartTime() { return anchor->real; }

bool DateTimeUtil::IsSameDayInKST(Date date1, Date date2) {
  return ToKST(date1).DayNumber() == ToKST(date2).DayNumber();
}

bool DateTimeUtil::IsSameWeekInKST(Date date1, Date date2) {
  const int64_t monday = MondayOf(ToKST(date2));
  // The week's start belongs to it, its end to the next. As date2 merely picks the week, swapping
  // the two dates can change the answer.
  return date1 >= StartOfDay(monday) && date1 < StartOfDay(monday + 7);
}

bool DateTimeUtil::IsSameMonthInKST(Date date1, Date date2) {
  const Date a = ToKST(date1), b = ToKST(date2);
  return a.Year() == b.Year() && a.Month() == b.Month();
}

bool DateTimeUtil::IsSortDayInKST(Date date1, Date date2) {
  return ToKST(date1).DayNumber() > ToKST(date2).DayNumber();
}

// A date still to come gives a negative length and so counts too.
bool DateTimeUtil::IsIn30Days(Date date) { return Now() - date < Duration::OfDays(30); }

Date DateTimeUtil::UntilHour(Date date) {
  return InDeviceZone(date.Truncated(Duration::perHour).ClockTicks());
}

bool DateTimeUtil::IsSameHour(Date date1, Date date2) {
  // Compares what the two clocks show, not the instants: 18:10 UTC and 18:30 at +09:00 on the same
  // date share an hour.
  return UntilHour(date1) == UntilHour(date2);
}

Date DateTimeUtil::ConvertTime(std::string_view text) {
  const bool isDigits = text.size() == 12 && text.find_first_not_of("0123456789") == text.npos;
  // Other texts go to Parse as they stand, so a written date is read here as well.
  if (!isDigits) return Parse(text, false);
  const std::string digits(text);
  // "202612221830" becomes "2026/12/22 18:30:00".
  return Parse(digits.substr(0, 4) + "/" + digits.substr(4, 2) + "/" + digits.substr(6, 2) + " " +
                   digits.substr(8, 2) + ":" + digits.substr(10, 2) + ":00",
               false);
}

std::optional<Date> DateTimeUtil::TryConvertTime(std::string_view text) {
  const bool isDigits = text.size() == 12 && text.find_first_not_of("0123456789") == text.npos;
  if (!isDigits) return std::nullopt;
  const std::string digits(text);
  return TryParse(digits.substr(0, 4) + "/" + digits.substr(4, 2) + "/" + digits.substr(6, 2) +
                  " " + digits.substr(8, 2) + ":" + digits.substr(10, 2) + ":00");
}

Date DateTimeUtil::Parse(std::string_view text, bool whenErrorReturnNow) {
  // The flag just keeps a blank text out of the log; the result is Now() with or without it.
  if (whenErrorReturnNow && Trim(text).empty()) return Now();
  try {
    return DateReader(text).Read();
  } catch (const std::invalid_argument& error) {
    Log::Error("\"" + std::string(text) + "\" is no date: " + error.what());
    return Now();
  }
}

std::optional<Date> DateTimeUtil::TryParse(std::string_view text) {
  try {
    return DateReader(text).Read();
  } catch (const std::invalid_argument&) {
    return std::nullopt;
  }
}

std::pair<Date, bool> DateTimeUtil::TryGetValidDate(Date date) {
  if (IsValidDate(date)) return {date, true};
  // The replacement is the device's time, even when the server has told its own.
  return {DeviceNow(), false};
}

// The Korean day's number is taken as a UTC day, which puts the result at 09:00 in Korea. Earlier
// in the Korean morning it therefore still lies ahead.
Date DateTimeUtil::GetDailyRefreshDate() { return StartOfDay(ktcNow().DayNumber()); }

// Takes the week in UTC, so that it turns on Monday at 09:00 in Korea; at that very moment the
// result is a week later.
Date DateTimeUtil::GetNextWeekStart() { return StartOfDay(MondayOf(Now().At(0)) + 7); }

Duration DateTimeUtil::CalcRemainWeek() {
  const Date now = ktcNow();
  // Counts on the Korean clock to Monday's midnight, not to 09:00 as GetNextWeekStart does: on
  // Sunday at 23:00 one hour is left.
  return Duration((MondayOf(now) + 7) * Duration::perDay - now.ClockTicks());
}

int DateTimeUtil::GetDayDifferenceInKst(Date a, Date b) {
  const int64_t days = ToKST(b).DayNumber() - ToKST(a).DayNumber();
  // The added second matters backwards: two days forward stay 2, but two days back are a second
  // short of it, and Days() cuts that to -1.
  return Duration(days * Duration::perDay + Duration::perSecond).Days();
}

std::string DateTimeUtil::GetStringForDateTimeOffset(Date date) {
  return Write("%02d/%02d/%04d %02d:%02d:%02d %c%02d:%02d", date);
}

std::string DateTimeUtil::GetStringForPlainDateTime(Date date) {
  // The first 19 characters are the date and time; the rest is the offset.
  return GetStringForDateTimeOffset(date).substr(0, 19);
}
