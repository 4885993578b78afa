#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "framework/counters/QuestSystemSO.h"
#include "shelf/systems/LogSystemSO.h"
#include "tests/FrameTest.h"

namespace {

class EventCounters : public FrameTest {
 protected:
  LogCapture log;
  LogSystemSO counters;
};

TEST_F(EventCounters, CountAndTellWhatWasAdded) {
  std::vector<int64_t> added;
  const Callback<void(int64_t)> listener = [&](int64_t count) { added.push_back(count); };
  counters.Subscribe("kill", listener);
  for (const int64_t count : {3, 4, -2}) counters.LogEvent("kill", count);
  EXPECT_EQ(added, (std::vector<int64_t>{3, 4, -2}));
  EXPECT_EQ(counters.dicLogs.at("kill").count, 5);
  EXPECT_EQ(log.Count(LogLevel::Error, "이벤트의 횟수가 음수입니다.-2"), 1);

  counters.Unsubscribe("kill", listener);
  counters.LogEvent("kill", 1);
  EXPECT_EQ(added.size(), 3u);
}

TEST_F(EventCounters, AnUnknownNameIsToldAndCountsNothing) {
  counters.LogEvent("kill", 3);
  counters.Unsubscribe("kill", nullptr);
  EXPECT_EQ(log.Count(LogLevel::Error, "로그없음"), 2);
  EXPECT_TRUE(counters.dicLogs.empty());
}

TEST(QuestSeries, OnlyOneInProgressIsCompletedByItsCounter) {
  using Orvik::QuestState;
  const struct {
    QuestState state;
    int64_t count;
    QuestState expected;
  } cases[] = {
      {QuestState::inProgress, 9, QuestState::inProgress},
      {QuestState::inProgress, 10, QuestState::completed},
      {QuestState::None, 10, QuestState::None},
      {QuestState::rewardTaken, 10, QuestState::rewardTaken},
  };
  for (const auto& [state, count, expected] : cases) {
    Orvik::QuestData quest("kill", 10, 0);
    quest.state = state;
    quest.Subscribe(count);
    EXPECT_EQ(quest.state, expected) << EnumName(state) << " at " << count;
  }
}

TEST_F(EventCounters, ASeriesOfQuestsExpiresAfterItsEnd) {
  DateTimeUtil::SetServerTime(Date(2026, 12, 22));
  Orvik::QuestSeries series("today", Orvik::QuestType::daily);
  series.endDate = DateTimeUtil::Now();
  EXPECT_FALSE(series.ShouldReset());
  series.endDate = series.endDate - Duration(1);
  EXPECT_TRUE(series.ShouldReset());
}

}  // namespace
