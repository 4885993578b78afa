/*
 * Checks calendar arithmetic, the game's clock, Korean day and week limits, and the reading and
 * writing of dates. Plain calendar tests need no game; the others use a pretended device and a
 * Driver, so that the clock can be set and run. Most results are compared as moments, whatever
 * offset they carry.
 */
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/driver/Driver.h"
#include "engine/system/Device.h"
#include "framework/time/DateTimeUtil.h"

namespace {

// A time on a Korean clock.
Date Korea(int year, int month, int day, int hour = 0, int minute = 0, int second = 0) {
  return {year, month, day, hour, minute, second, DateTimeUtil::koreanOffset};
}

class GameClock : public testing::Test {
 protected:
  // One hour ahead of UTC differs from both UTC and Korea, so a mixed-up offset shows in the
  // results.
  GameClock() { device.utcOffsetMinutes = 60; }
  // Declared before the Driver, so that the pretended device is in place when the game starts.
  Device::Pretend device;
  Driver game;
};

}  // namespace

TEST(Dates, KnowTheirCalendar) {
  const Date leapDay(2024, 2, 29, 13, 5, 9);
  EXPECT_EQ(leapDay.Year(), 2024);
  EXPECT_EQ(leapDay.Month(), 2);
  EXPECT_EQ(leapDay.Day(), 29);
  EXPECT_EQ(leapDay.DayOfYear(), 60);
  EXPECT_EQ(leapDay.Weekday(), 4);
  EXPECT_EQ(leapDay.Hour(), 13);
  EXPECT_EQ(Date(1970, 1, 1).UtcTicks(), 621355968000000000);
  EXPECT_EQ(Date().Year(), 1);
  EXPECT_EQ(leapDay.At(9 * 60), leapDay);
  // 13:05 UTC is 00:05 the next day at +11:00, and after 29 February comes 1 March.
  EXPECT_EQ(leapDay.At(11 * 60).Day(), 1);
  // Sums beyond the calendar stop at its last tick instead of overflowing.
  EXPECT_EQ(Date(9999, 12, 31) + Duration::OfDays(5000), Date::FromTicks(3155378975999999999));
  // As damaged saves may hold them.
  EXPECT_EQ(DateTimeUtil::ToDateTime(INT64_MIN), Date());
  EXPECT_EQ(DateTimeUtil::ToDateTime(INT64_MAX).Year(), 9999);
  // The smallest duration has no positive counterpart in 64 bits, so it cannot simply be negated
  // and added.
  EXPECT_EQ((leapDay - Duration(INT64_MIN)).Year(), 9999);
}

TEST_F(GameClock, FollowsTheServerOnceItHasToldTheTime) {
  EXPECT_EQ(DateTimeUtil::Now().UtcTicks(), Time::Device() + 621355968000000000);
  DateTimeUtil::SetServerTime(Korea(2026, 12, 23, 3));
  Time::ShiftDevice(100000);
  game.Run(10);
  // Once the server has told the time, only the ten seconds run count; the shift of the device
  // clock has no effect.
  EXPECT_NEAR((DateTimeUtil::Now() - Korea(2026, 12, 23, 3, 0, 10)).TotalSeconds(), 0, 1e-3);
  EXPECT_EQ(DateTimeUtil::Now().OffsetMinutes(), 0);
}

TEST_F(GameClock, DaysChangeAtKoreanMidnight) {
  const Date before(2026, 3, 5, 14, 59, 59), after(2026, 3, 5, 15);
  EXPECT_FALSE(DateTimeUtil::IsSameDayInKST(before, after));
  // In Korea the two moments are 23:59:59 and 00:00 of the next day. The call is true when its
  // first date lies on a later day than the second.
  EXPECT_TRUE(DateTimeUtil::IsSortDayInKST(after, before));
  EXPECT_FALSE(DateTimeUtil::IsSortDayInKST(after, after));
  EXPECT_EQ(DateTimeUtil::GetDayDifferenceInKst(before, after), 1);
  // A difference backwards is 0, not -1.
  EXPECT_EQ(DateTimeUtil::GetDayDifferenceInKst(after, before), 0);
  EXPECT_FALSE(DateTimeUtil::IsSameMonthInKST(Date(2026, 3, 31, 14), Date(2026, 3, 31, 16)));
}

TEST_F(GameClock, WeeksBeginOnMondayAtNineInKorea) {
  // 2 March 2026 is a Monday.
  const Date tuesday = Korea(2026, 3, 3, 12), earlyMonday = Korea(2026, 3, 2, 5);
  EXPECT_TRUE(DateTimeUtil::IsSameWeekInKST(tuesday, tuesday));
  EXPECT_FALSE(DateTimeUtil::IsSameWeekInKST(earlyMonday, earlyMonday));
  // Monday 8:59 still belongs to the week that began the Monday before.
  EXPECT_TRUE(DateTimeUtil::IsSameWeekInKST(Korea(2026, 3, 9, 8, 59), tuesday));
  DateTimeUtil::SetServerTime(Korea(2026, 3, 2, 10));
  EXPECT_EQ(DateTimeUtil::GetNextWeekStart() - DateTimeUtil::Now(), Duration::OfHours(7 * 24 - 1));
  // Two different limits: the next week starts on Monday at 9:00, 167 hours away, while the
  // remaining week ends at midnight, 158 hours away.
  EXPECT_EQ(DateTimeUtil::CalcRemainWeek(), Duration::OfHours(7 * 24 - 10));
  EXPECT_EQ(DateTimeUtil::GetDailyRefreshDate(), Korea(2026, 3, 2, 9));
}

TEST_F(GameClock, ReadsDatesAsPeopleAndServersWriteThem) {
  // Texts without an offset are read on the device's clock, an hour ahead of UTC: 18:30 becomes
  // 17:30, and a bare date becomes 23:00 of the day before.
  const struct {
    const char* text;
    Date date;
  } cases[] = {{"2026-12-22T18:30:05Z", Date(2026, 12, 22, 18, 30, 5)},
               {"2026-12-22 18:30:05 +09:00", Korea(2026, 12, 22, 18, 30, 5)},
               {"12/22/2026 18:30", Date(2026, 12, 22, 17, 30)},
               {" 2026/12/22 ", Date(2026, 12, 21, 23)},
               {"12/22/2026 6:30:00 PM +0000", Date(2026, 12, 22, 18, 30)}};
  for (const auto& one : cases)
    EXPECT_EQ(DateTimeUtil::Parse(one.text, false), one.date) << one.text;
  EXPECT_EQ(DateTimeUtil::ConvertTime("202612221830"), Date(2026, 12, 22, 17, 30));
  EXPECT_EQ(DateTimeUtil::GetStringForDateTime(Date(2026, 1, 2, 3, 4, 5)),
            "01/02/2026 12:04:05 +09:00");
  EXPECT_EQ(DateTimeUtil::GetStringForPlainDateTime(Date(2026, 1, 2, 3, 4, 5)),
            "01/02/2026 03:04:05");
}

TEST_F(GameClock, TellsOfTextsThatAreNoDatesAndTakesNow) {
  for (const char* text : {"soon", "2026-02-30", "2026-12-22 25:00", "12/22", "", "2026-12-22 x"}) {
    LogCapture log;
    // Two calls of Now can be compared exactly here because no frame runs between them.
    EXPECT_EQ(DateTimeUtil::Parse(text, false), DateTimeUtil::Now()) << text;
    EXPECT_TRUE(log.Has(LogLevel::Error, std::string(text) + "\" is no date")) << text;
  }
  LogCapture log;
  // With the flag set, a blank text also gives the present moment, but no error is logged.
  EXPECT_EQ(DateTimeUtil::Parse("  ", true), DateTimeUtil::Now());
  EXPECT_TRUE(log.Lines().empty());
}
