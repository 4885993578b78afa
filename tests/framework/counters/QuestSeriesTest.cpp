#include "engine/core/Time.h"
#include "framework/counters/QuestSystemSO.h"
#include "tests/FrameTest.h"

namespace {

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

TEST(QuestSeries, ExpiresAfterItsEnd) {
  DateTimeUtil::SetServerTime(Date(2026, 12, 22));
  Orvik::QuestSeries series("today", Orvik::QuestType::daily);
  series.endDate = DateTimeUtil::Now();
  EXPECT_FALSE(series.ShouldReset());
  series.endDate = series.endDate - Duration(1);
  EXPECT_TRUE(series.ShouldReset());
}

}  // namespace
