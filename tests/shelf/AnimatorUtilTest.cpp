#include "engine/core/Time.h"
#include "engine/motion/Animator.h"
#include "shelf/motion/AnimatorUtil.h"
#include "tests/ui/kit/ScreenTest.h"

using AnimatorUtils = ScreenTest;

TEST_F(AnimatorUtils, AnAnimatorWithoutAPlayerCallsBackInRealTimeWhileItIsThere) {
  Assets::Define("data", "Fade", R"(<AnimatorData>
      <state name="rest"/><state name="fade" length="1"/><change to="fade" on="hide"/></AnimatorData>)");
  const Ref<Animator> curtain =
      &Make<Animator>("<Object><add><Animator data='Fade'/></add></Object>");
  int told = 0;
  Time::SetScale(0.1);
  AnimatorUtil::PlayTrigger(curtain, "hide", [&] { ++told; });
  game.Run(0.9);
  EXPECT_EQ(told, 0);
  game.Run(0.2);
  EXPECT_EQ(told, 1);
  AnimatorUtil::PlayAnimation(curtain, "fade", [&] { ++told; });
  curtain->Owner().Destroy();
  game.Run(2);
  EXPECT_EQ(told, 1);
}
