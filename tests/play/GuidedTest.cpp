#include <gtest/gtest.h>

#include "battle/stages/StageModel.h"
#include "engine/core/Log.h"
#include "tests/Environment.h"
#include "tests/Trials.h"
#include "tests/game/SavedGame.h"
#include "tests/play/Follower.h"
#include "tests/play/GuideCheck.h"

// Of those who do only what the game tells them. VELDAN_THOROUGH=4 plays a whole hour, and follows
// all quests.

TEST(Guided, ANewPlayerNeverGetsStuckAndIsPastTheTwelfthStageInAQuarterOfAnHour) {
  const LogCapture log;
  SavedGame game("FieldTest");
  const auto forever = [] { return false; };
  EXPECT_EQ(Follower(game.Screen()).Follow(forever, 900 * Trials(1)), "");
  EXPECT_GE(StageModel::GetHighestStageLevel(), 13);
  EXPECT_EQ(log.Count(LogLevel::Error), 0);
}

TEST(Guided, EveryMainQuestLeadsSomewhereFromWhereItComes) {
  const Environment storage("VELDAN_STORAGE", "");
  const GuideCheck check(testing::TempDir() + "guided");
  for (const auto& start : check.PlayQuests(40 * Trials(1), 1))
    EXPECT_EQ(check.Follow(start, 30 * Trials(1), true), "") << "in quest " << start.quest;
}
