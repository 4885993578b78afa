#include <optional>

#include "engine/core/Log.h"
#include "framework/time/TimeUtil.h"
#include "tests/FrameTest.h"

namespace {

using Tandrel::TimeUtil;

class Timers : public FrameTest {
 protected:
  Timers() { DateTimeUtil::SetServerTime(start); }

  static double Passed() { return (DateTimeUtil::Now() - start).TotalSeconds(); }

  // A quarter past a second.
  static inline const Date start = Date(2026, 12, 22, 18, 30, 0) + Duration::OfSeconds(0.25);
  LogCapture log;
  CancelSource cancel;
  std::vector<double> changes;
  int completed = 0;
  TimeUtil::Action onChange = [this] { changes.push_back(Passed()); };
  TimeUtil::Action onComplete = [this] { ++completed; };
};

TEST_F(Timers, AnAlarmForThePastIsRefusedAndOneForNowCompletesAtOnce) {
  TimeUtil timer(cancel.Renew());
  EXPECT_FALSE(timer.StartAlarm(start - Duration(1), onChange, onComplete));
  EXPECT_EQ(completed, 0);
  EXPECT_TRUE(timer.StartAlarm(start, onChange, onComplete));
  EXPECT_EQ(completed, 1);
  EXPECT_TRUE(changes.empty());
}

TEST_F(Timers, ACountdownShowsEveryWholeSecondAndThenCompletes) {
  // The odd ticks below a millisecond once made a countdown end a second late.
  for (const int64_t oddTicks : {0, 4321}) {
    changes.clear();
    completed = 0;
    TimeUtil timer(cancel.Renew());
    timer.StartAlarm(DateTimeUtil::Now() + Duration::OfSeconds(5.25) + Duration(oddTicks), onChange,
                     onComplete);
    const double begin = Passed();
    Frames(262);
    EXPECT_EQ(completed, 0);
    Frames(2);
    EXPECT_EQ(completed, 1);
    ASSERT_EQ(changes.size(), 6u);
    for (int i = 0; i < 6; ++i) EXPECT_NEAR(changes[i] - begin, 0.25 + i, 0.03);
    Frames(100);
    EXPECT_EQ(changes.size(), 6u);
  }
}

TEST_F(Timers, AWatchFollowsTheClocksSecondsUntilItIsStopped) {
  TimeUtil timer(cancel.Renew());
  timer.StartWatch(onChange);
  Frames(140);
  ASSERT_EQ(changes.size(), 3u);
  for (int i = 0; i < 3; ++i) EXPECT_NEAR(changes[i], 0.75 + i, 0.03);

  timer.Stop();
  Frames(100);
  EXPECT_EQ(changes.size(), 3u);
  EXPECT_EQ(log.Count(LogLevel::Debug, "a countdown was cancelled"), 1);
}

TEST_F(Timers, AStopwatchTellsTheTimeSinceItsStart) {
  std::vector<double> reported;
  std::optional<TimeUtil> timer(cancel.Renew());
  EXPECT_TRUE(
      timer->StartStopWatch([&](Duration elapsed) { reported.push_back(elapsed.TotalSeconds()); }));
  timer.reset();  // Only cancelling ends it.
  Frames(155);
  cancel.Cancel();
  Frames(100);
  ASSERT_EQ(reported.size(), 3u);
  for (int i = 0; i < 3; ++i) EXPECT_NEAR(reported[i], 1 + i, 0.03);
}

TEST_F(Timers, ACancelledAlarmNeverCompletes) {
  TimeUtil timer(cancel.Renew());
  timer.StartAlarm(start + Duration::OfSeconds(1), onChange, onComplete);
  Frames(10);
  cancel.Cancel();
  Frames(100);
  EXPECT_EQ(completed, 0);
  EXPECT_EQ(log.Count(LogLevel::Debug, "a countdown was cancelled"), 1);
}

}  // namespace
