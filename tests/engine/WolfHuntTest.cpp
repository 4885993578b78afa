#include <gtest/gtest.h>

#include <ctime>

#include "engine/core/Log.h"
#include "engine/driver/Driver.h"
#include "tests/WolfHunt.h"

// Each wolf and each arrow lives hundreds of lives in that time.
TEST(WolfHunt, GoesOnForAnHourWithoutAMistake) {
  const std::clock_t begun = std::clock();
  const LogCapture log;
  std::string afterTenMinutes;
  {
    Driver game;
    const WolfHunt hunt(20);
    game.Run(600);
    afterTenMinutes = hunt.tally.ToString();
    game.Run(3000);
    EXPECT_EQ(hunt.tally.mistakes, 0);
    EXPECT_GT(hunt.tally.kills, 3000);
  }
  EXPECT_LT((std::clock() - begun) / CLOCKS_PER_SEC, 20) << "seconds of work";

  Driver game;
  const WolfHunt hunt(20);
  game.Run(600);
  EXPECT_EQ(hunt.tally.ToString(), afterTenMinutes) << "the same hunt ends the same way";
  for (const auto& line : log.Lines()) ADD_FAILURE() << line.text;
}
