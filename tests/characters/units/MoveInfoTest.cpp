#include <gtest/gtest.h>

#include "characters/units/MoveInfo.h"
#include "engine/core/Time.h"
#include "game/stats/StatusConnector.h"
#include "tests/game/SavedGame.h"

TEST(HerosPace, GathersWithEachRunAndIsKeptThroughAShortStop) {
  SavedGame game;
  McMoveInfo move;
  move.SetSpeed(1);
  const auto full =
      static_cast<float>(move.moveSpeed * StatusConnector::GetValue(FinalStatusType::MoveSpeed));
  const auto run = [&](double seconds) {
    for (int i = 0; i < seconds * 10; ++i) {
      game.Run(0.1);
      move.NowMoveSpeed();
    }
    return move.NowMoveSpeed();
  };
  game.Run(1);
  EXPECT_FLOAT_EQ(move.NowMoveSpeed(), move.minMoveSpeed);
  EXPECT_NEAR(run(move.maxMoveChargeTime / 2), (full + move.minMoveSpeed) / 2, 0.2f);
  EXPECT_FLOAT_EQ(run(move.maxMoveChargeTime), full);
  game.Run(move.resetSpeedTime - 0.15);
  EXPECT_FLOAT_EQ(move.NowMoveSpeed(), full);
  game.Run(move.resetSpeedTime + 0.15);
  EXPECT_FLOAT_EQ(move.NowMoveSpeed(), move.minMoveSpeed);
}
