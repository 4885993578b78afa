#include "engine/core/Time.h"
#include "engine/motion/Animator.h"
#include "tests/ui/kit/ScreenTest.h"
#include "ui/kit/motion/AnimPlayer.h"

namespace {

// Half a second to grow, a whole one to fade.
class AnimPlayers : public ScreenTest {
 protected:
  AnimPlayers() {
    Assets::Define("data", "Grow", R"(<AnimatorData>
        <state name="rest"/>
        <state name="grow" length="0.5"/>
        <state name="fade" length="1"/>
        <change to="grow" on="show"/>
        <change to="fade" on="hide"/></AnimatorData>)");
  }
  AnimPlayer& MakePlayer(const std::string& attributes = "") {
    return Make<AnimPlayer>("<Object><add><Animator data='Grow'/><AnimPlayer " + attributes +
                            "><infos name='show' clips='grow'/><infos name='hide' clips='grow, "
                            "fade'/><infos name='none'/></AnimPlayer></add></Object>");
  }
  Callback<void()> Tell(const std::string& word) {
    return [this, word] { told += word + " "; };
  }
  std::string told;
};

TEST_F(AnimPlayers, CallBackWhenTheAnimationIsOver) {
  AnimPlayer& player = MakePlayer();
  player.PlayTrigger("show", Tell("shown"));
  EXPECT_TRUE(player.IsPlay());
  game.Run(0.45);
  EXPECT_EQ(told, "");
  EXPECT_EQ(player.anim->CurrentState(), "grow");
  game.Run(0.1);
  EXPECT_EQ(told, "shown ");
  EXPECT_FALSE(player.IsPlay());

  player.PlayTrigger("unknown", Tell("at once"));
  EXPECT_EQ(told, "shown at once ");
  player.Delay("none", Tell("later"));
  EXPECT_EQ(told, "shown at once ");
  game.Run(0.1);
  EXPECT_EQ(told, "shown at once later ");
  player.PlayAnimation("fade", Tell("faded"));
  game.Run(0.9);
  EXPECT_EQ(told, "shown at once later ");
  game.Run(0.2);
  EXPECT_EQ(told, "shown at once later faded ");
}

TEST_F(AnimPlayers, WaitByGameTimeOrByRealTime) {
  AnimPlayer& slowed = MakePlayer();
  AnimPlayer& real = MakePlayer("isRealTime='true'");
  Time::SetScale(0.1);
  slowed.PlayTrigger("show", Tell("slowed"));
  real.PlayTrigger("show", Tell("real"));
  game.Run(0.6);
  EXPECT_EQ(told, "real ");
  game.Run(4.6);
  EXPECT_EQ(told, "real slowed ");
}

TEST_F(AnimPlayers, SwitchedOffTheyCallNobody) {
  AnimPlayer& player = MakePlayer();
  player.PlayTrigger("show", Tell("shown"));
  player.Owner().SetActive(false);
  player.Owner().SetActive(true);
  EXPECT_FALSE(player.IsPlay());
  game.Run(1);
  EXPECT_EQ(told, "");
}

}  // namespace
