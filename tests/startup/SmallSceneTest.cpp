#include <gtest/gtest.h>

#include "engine/driver/Driver.h"

TEST(SmallScene, TheButtonOpensThePanelUntilItIsClosed) {
  Driver game("SmallScene");
  EXPECT_FALSE(game.IsShown("panel"));
  game.Tap("open");
  game.Run(0.5);
  EXPECT_TRUE(game.IsShown("panel"));
  game.Tap("close");
  game.Run(0.5);
  EXPECT_FALSE(game.IsShown("panel"));
}
