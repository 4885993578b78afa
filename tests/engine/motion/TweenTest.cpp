#include "engine/core/Log.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tween.h"
#include "tests/FrameTest.h"

namespace {

class TweenTest : public FrameTest {
 protected:
  SceneObject& coin = SceneObject::Create("coin");
  std::string story;

  Callback<void()> Tell(std::string word) {
    return [this, word] { story += word + " "; };
  }
};

TEST(Ease, EveryEaseRunsFromStartToEndWithoutAJump) {
  for (const auto& [name, ease] : EnumMembers<Ease>()) {
    EXPECT_EQ(Apply(ease, 0), 0) << name;
    EXPECT_EQ(Apply(ease, 1), 1) << name;
    EXPECT_EQ(Apply(ease, 3, 7, 2), 7) << name;
    for (int i = 0; i < 1000; ++i)
      EXPECT_NEAR(Apply(ease, i / 1000.0), Apply(ease, (i + 1) / 1000.0), 0.06) << name << i;
  }
}

TEST(Ease, EasesHaveTheShapesOfTheirNames) {
  const struct {
    Ease ease;
    double t, value;
  } cases[] = {
      {Ease::Linear, 0.3, 0.3},       {Ease::InQuad, 0.5, 0.25},     {Ease::OutQuad, 0.5, 0.75},
      {Ease::InOutQuad, 0.25, 0.125}, {Ease::OutCubic, 0.5, 0.875},  {Ease::InQuint, 0.5, 0.03125},
      {Ease::InOutSine, 0.5, 0.5},    {Ease::OutQuart, 0.5, 0.9375}, {Ease::InCirc, 0.6, 0.2},
      {Ease::OutBounce, 0.5, 0.7656}, {Ease::OutBack, 0.5, 1.0877},  {Ease::InBack, 0.5, -0.0877},
      {Ease::OutElastic, 0.5, 1.0156}};
  for (const auto& [ease, t, value] : cases)
    EXPECT_NEAR(Apply(ease, t), value, 1e-3) << EnumName(ease);

  const EasePoints hump{{0, 0}, {0.5f, 1}, {1, 0}};
  EXPECT_NEAR(Apply(hump, 0.5), 1, 1e-6);
  EXPECT_NEAR(Apply(hump, 0.25), Apply(hump, 0.75), 1e-6);
  EXPECT_EQ(Apply(hump, 1), 0);
}

TEST_F(TweenTest, ItEndsExactlyOnTimeHoweverSlowTheGameIs) {
  Time::SetScale(0.01);
  Tween::Value(0, 10, 1, [&](double value) { coin.SetAlpha(value); }).OnComplete(Tell("done"));
  Tween::MoveLocalX(coin, 5, 1).RealTime().OnComplete(Tell("real"));
  Frames(59, 1 / 60.0);
  EXPECT_EQ(story, "");
  Frame(1 / 60.0);
  EXPECT_EQ(story, "real ");
  EXPECT_EQ(coin.LocalPosition().x, 5);
  Frames(5939, 1 / 60.0);
  EXPECT_EQ(story, "real ");
  EXPECT_LT(coin.Alpha(), 10);
  Frame(1 / 60.0);
  EXPECT_EQ(story, "real done ");
  EXPECT_EQ(coin.Alpha(), 10);
}

TEST_F(TweenTest, CompletionComesOnlyAtTheNaturalEndAndNeverWithinTheCall) {
  Tween::Fade(coin, 0, 0).OnComplete(Tell("at once"));
  Tween killed = Tween::Scale(coin, 2, 0.1).OnComplete(Tell("killed"));
  EXPECT_EQ(story, "");
  Frame(0);
  EXPECT_EQ(story, "at once ");
  killed.Kill();
  SceneObject& doomed = SceneObject::Create("doomed");
  Tween orphan = Tween::Move(doomed, {1, 1}, 0.2).OnComplete(Tell("orphan"));
  doomed.Destroy();
  Frames(3, 0.1);
  EXPECT_EQ(story, "at once ");
  EXPECT_FALSE(orphan.IsRunning());
  EXPECT_FALSE(orphan.IsComplete());
}

TEST_F(TweenTest, ANewTweenReplacesTheOldOneOfTheSamePropertyOnly) {
  Tween::MoveLocal(coin, {10, 10}, 1).OnComplete(Tell("old"));
  Tween::Scale(coin, 3, 1).OnComplete(Tell("scale"));
  // Started in the very turn in which the old one would end.
  Tween::Call(1, {&coin, [](SceneObject& coin) { Tween::MoveLocalX(coin, 0, 1); }});
  Tween::MoveLocal(coin, {20, 10}, 1).OnComplete(Tell("new"));
  Frames(4, 0.25);
  EXPECT_EQ(story, "scale ");
  EXPECT_LT(coin.LocalPosition().x, 20);
  Frames(4, 0.25);
  EXPECT_EQ(story, "scale ");
  EXPECT_EQ(coin.LocalPosition().x, 0);
  EXPECT_EQ(coin.LocalScale(), Vec3(3, 3, 3));
}

TEST_F(TweenTest, AValueIsOnePropertyOfWhoSetsIt) {
  const auto fill = [&](double to) {
    return Tween::Value({&coin, &SceneObject::Alpha}, {&coin, &SceneObject::SetAlpha}, to, 0.2);
  };
  Tween old = fill(0);
  Frame(0.1);
  fill(1);
  Frame(0.1);
  EXPECT_FALSE(old.IsComplete());
  EXPECT_NEAR(coin.Alpha(), 0.75, 1e-6);
}

TEST_F(TweenTest, ASequencePlaysItsPartsAtTheirMoments) {
  Sequence()
      .Then(Tween::MoveLocalX(coin, 10, 0.4))
      .With(Tween::Fade(coin, 0, 0.2).OnComplete(Tell("faded")))
      .Call(Tell("there"))
      .Wait(0.2)
      .Then(Tween::MoveLocalX(coin, 0, 0.4))
      .OnComplete(Tell("back"))
      .RealTime();
  Frames(3, 0.1);
  EXPECT_NEAR(coin.LocalPosition().x, 7.5, 1e-4);
  EXPECT_EQ(story, "faded ");
  // One long frame: the way back began between two frames, not with this one.
  Frame(0.5);
  EXPECT_NEAR(coin.LocalPosition().x, 5, 1e-4);
  EXPECT_EQ(story, "faded there ");
  Frame(10);
  EXPECT_EQ(coin.LocalPosition().x, 0);
  EXPECT_EQ(story, "faded there back ");
}

TEST_F(TweenTest, LoopsStartAgainOrRunBack) {
  Tween::MoveLocalX(coin, 10, 1).Loop(2).OnComplete(Tell("x"));
  Tween::MoveLocalY(coin, 10, 1).BackAndForth(2).OnComplete(Tell("y"));
  Tween pulse = Sequence()
                    .Then(Tween::Scale(coin, 2, 0.5))
                    .Then(Tween::Scale(coin, 1, 0.5))
                    .Call(Tell("beat"))
                    .Loop()
                    .RealTime();
  Frames(5, 0.25);
  EXPECT_NEAR(coin.LocalPosition().x, 2.5, 1e-4);
  EXPECT_NEAR(coin.LocalPosition().y, 7.5, 1e-4);
  EXPECT_NEAR(coin.LocalScale().x, 1.5, 1e-4);
  Frames(3, 0.25);
  EXPECT_EQ(coin.LocalPosition(), Vec3(10, 0, 0));
  EXPECT_EQ(story, "beat x y beat ");
  // Back from the background after a night: no storm of calls.
  Frame(30000);
  EXPECT_EQ(story, "beat x y beat beat ");
  coin.Destroy();
  Frames(2, 0.1);
  EXPECT_TRUE(pulse.IsRunning()) << "its call has no owner that could be gone";
}

TEST_F(TweenTest, AnEndlessSequenceEndsWithThoseItMoves) {
  Tween pulse = Sequence().Then(Tween::Scale(coin, 2, 0.5)).Wait(1).Loop();
  Frame(0.1);
  EXPECT_TRUE(pulse.IsRunning());
  coin.Destroy();
  Frames(2, 0.1);
  EXPECT_FALSE(pulse.IsRunning());
}

TEST_F(TweenTest, ACallbackMayDoWhateverItLikes) {
  Sequence sequence;
  sequence.Call(Tell("a"))
      .Call([&] {
        sequence.Kill();
        coin.DestroyNow();
        Scenes::Load("elsewhere");
        sequence = Sequence();
        sequence.Wait(0.1).Call(Tell("other"));
      })
      .Call(Tell("never"))
      .OnComplete(Tell("never"));
  Tween::Move(coin, {3, 3}, 1).OnComplete(Tell("never"));
  Assets::Define("scenes", "elsewhere", "<Scene/>");
  Frames(4, 0.1);
  EXPECT_EQ(story, "a other ");
}

TEST_F(TweenTest, OneThatFailsIsLoggedOnceAndStopsNobodyElse) {
  LogCapture log;
  Tween::Value(0, 1, 1, [](double) { throw std::runtime_error("no gauge"); });
  Tween::MoveLocalX(coin, 10, 0.2);
  Frames(3, 0.1);
  EXPECT_EQ(log.Count(LogLevel::Error, "no gauge"), 1);
  EXPECT_EQ(coin.LocalPosition().x, 10);
}

TEST_F(TweenTest, APathRunsEvenlyThroughItsPoints) {
  Tween::MoveAlong(coin, {{0, 0}, {4, 0}, {10, 0}}, 1);
  Frames(2, 0.25);
  EXPECT_NEAR(coin.Position().x, 5, 0.01);
  Tween::MoveAlong(coin, {{0, 0}, {6, 3}, {10, 0}}, 1).Ease(Ease::OutQuart);
  float highest = 0;
  for (int i = 0; i < 20; ++i) {
    Frame(0.05);
    highest = std::max(highest, coin.Position().y);
  }
  EXPECT_NEAR(highest, 3, 0.2);
  EXPECT_EQ(coin.Position(), Vec3(10, 0, 0));
}

Task<> Follow(SceneObject& coin, std::string& story) {
  co_await Tween::MoveLocalX(coin, 1, 0.2);
  story += "moved ";
  Tween killed = Tween::Fade(coin, 0, 5);
  Tween::Call(0.1, [killed]() mutable { killed.Kill(); });
  co_await killed.Finished();
  story += "killed ";
}

TEST_F(TweenTest, AFlowWaitsForATweenHoweverItEnds) {
  auto flow = Follow(coin, story);
  Frames(2, 0.1);
  EXPECT_EQ(story, "");
  Frame(0.1);
  EXPECT_EQ(story, "moved ");
  Frames(2, 0.1);
  EXPECT_EQ(story, "moved killed ");
  EXPECT_TRUE(flow.IsDone());
}

}  // namespace
