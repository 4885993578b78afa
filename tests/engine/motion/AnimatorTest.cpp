#include "engine/content/ContentType.h"
#include "engine/content/Template.h"
#include "engine/core/Log.h"
#include "engine/motion/Animator.h"
#include "tests/FrameTest.h"

namespace {

class InkStamp : public Component {
 public:
  std::string heard;
  METHODS(OnStamp, OnHide)

 private:
  void OnStamp(int number) { heard += std::to_string(number) + " "; }
  void OnHide() {
    heard += "hide ";
    Owner().SetActive(false);
  }
};
COMPONENT(InkStamp)

class AnimatorTest : public FrameTest {
 protected:
  void SetUp() override {
    FrameTest::SetUp();
    Assets::Define("data", "StampMoves", R"(
      <AnimatorData>
        <state name="idle"/>
        <state name="show" next="beat">
          <track scale="0 0.5, 0.2 1.5 Linear, 0.4 1 Linear"/>
          <track object="ink" alpha="0 0, 0.4 1 Linear" active="0 true"/>
          <call time="0" method="OnStamp" number="1"/>
          <call time="0.2" method="OnStamp" number="2"/>
        </state>
        <state name="beat" isLoop="true">
          <track position="0 0 0, 0.5 0 10 Linear, 1 0 0 Linear"/>
          <call time="0.5" method="OnStamp" number="3"/>
        </state>
        <state name="red" length="0.3"><track rotation="0 10"/></state>
        <state name="gone"><call time="0.1" method="OnHide"/></state>
        <change to="show" on="show"/>
        <change to="red" on="red"/>
        <change to="gone" on="hide"/>
        <change from="beat" to="idle" when="isCalm"/>
      </AnimatorData>)");
    Assets::Define("templates", "InkStamp", R"(
      <InkStamp>
        <Object name="ink" active="false"/>
        <add><Animator data="StampMoves"/></add>
      </InkStamp>)");
  }

  // Made under a switched-off parent when it is to be inactive.
  Animator& Make(SceneObject* parent = nullptr) {
    stamp = &Template("InkStamp").Make<InkStamp>(parent);
    return *stamp->Owner().Find<Animator>();
  }
  SceneObject& Ink() { return *stamp->Owner().FindChild("ink"); }

  Ref<InkStamp> stamp;
};

TEST_F(AnimatorTest, ItPlaysItsStatesAndCallsMethodsAtTheirMoments) {
  Animator& animator = Make();
  EXPECT_EQ(animator.CurrentState(), "idle");
  EXPECT_FALSE(Ink().IsActiveSelf());

  animator.SetTrigger("show");
  Frame(0);
  EXPECT_EQ(animator.CurrentState(), "show");
  EXPECT_NEAR(animator.CurrentLength(), 0.4, 1e-6);
  EXPECT_TRUE(Ink().IsActive());
  Frame(0.1);
  EXPECT_NEAR(stamp->Owner().LocalScale().x, 1, 1e-4);
  EXPECT_NEAR(Ink().Alpha(), 0.25, 1e-4);
  EXPECT_EQ(stamp->heard, "1 ");

  // The next state began between two frames.
  Frame(0.3);
  Frame(0.25);
  EXPECT_EQ(animator.CurrentState(), "beat");
  EXPECT_NEAR(stamp->Owner().LocalPosition().y, 5, 1e-3);
  EXPECT_FALSE(Ink().IsActiveSelf()) << "what a state does not move stands as at first";
  Frames(4, 0.25);
  EXPECT_EQ(stamp->heard, "1 2 3 ");
  EXPECT_NEAR(stamp->Owner().LocalPosition().y, 5, 1e-3);

  animator.SetBool("isCalm", true);
  Frame(0.1);
  EXPECT_EQ(animator.CurrentState(), "idle");
  EXPECT_EQ(stamp->Owner().LocalPosition().y, 0);
  EXPECT_NEAR(animator.LengthOf("beat"), 1, 1e-6);
  EXPECT_EQ(animator.LengthOf("nothing"), 0);
}

TEST_F(AnimatorTest, WhatItIsToldWhileInactiveShowsAtOnceWhenItIsActivated) {
  SceneObject& page = SceneObject::Create("page");
  page.SetActive(false);
  Animator& animator = Make(&page);
  animator.Play("beat");
  EXPECT_NEAR(animator.CurrentLength(), 1, 1e-6);
  animator.SetTrigger("red");
  Frames(3, 0.1);
  EXPECT_EQ(animator.CurrentState(), "beat");
  page.SetActive(true);
  EXPECT_EQ(animator.CurrentState(), "red");
  EXPECT_EQ(stamp->Owner().LocalRotation().z, 10);

  page.SetActive(false);
  page.SetActive(true);
  EXPECT_EQ(animator.CurrentState(), "idle");
  EXPECT_EQ(stamp->Owner().LocalRotation().z, 0);
}

TEST_F(AnimatorTest, TriggersOfOneFramePlayOneAfterTheOther) {
  Animator& animator = Make();
  animator.SetTrigger("red");
  animator.SetTrigger("show");
  animator.SetTrigger("hide");
  animator.ResetTrigger("hide");
  Frame(0.1);
  EXPECT_EQ(animator.CurrentState(), "red");
  Frames(2, 0.1);
  EXPECT_EQ(animator.CurrentState(), "red");
  Frames(2, 0.1);
  EXPECT_EQ(animator.CurrentState(), "show");
  // One given later does not wait.
  animator.SetTrigger("red");
  Frame(0.1);
  EXPECT_EQ(animator.CurrentState(), "red");
}

TEST_F(AnimatorTest, ACallMaySwitchItsOwnObjectOff) {
  Animator& animator = Make();
  animator.SetTrigger("hide");
  Frames(4, 0.1);
  EXPECT_EQ(stamp->heard, "hide ");
  EXPECT_FALSE(animator.IsActive());
  EXPECT_EQ(animator.CurrentState(), "idle");
}

TEST_F(AnimatorTest, FaultsInItsDataNameTheirLine) {
  Assets::Define("data", "Wrong", R"(<AnimatorData>
  <state name="a" next="c">
    <track object="nobody" alpha="0 1"/>
    <track color="0 #ffffff"/>
    <track glow="0 1"/>
    <track alpha="0 1, 0 2"/>
    <call method="OnNothing"/>
  </state>
  <change to="b" on="go"/>
</AnimatorData>)");
  Assets::Define("templates", "InkStamp",
                 R"(<InkStamp><add><Animator data="Wrong"/></add></InkStamp>)");
  Assets::Define("data", "WrongAndUnused", "<AnimatorData/>");
  std::string faults;
  for (const std::string& fault : Assets::Check())
    if (fault.find("Wrong") != fault.npos) faults += fault + "\n";
  for (const char* expected :
       {"Wrong.xml:2: there is no state \"c\"", "Wrong.xml:3: \"nobody\" is not below \"InkStamp\"",
        "Wrong.xml:4: \"InkStamp\" shows nothing that could be coloured",
        "Wrong.xml:5: ", "no field \"glow\"",
        "Wrong.xml:6: ", "Wrong.xml:7: nobody from \"InkStamp\" up has a method OnNothing",
        "Wrong.xml:9: it leads to no state", "WrongAndUnused.xml:1: an animator without states"})
    EXPECT_NE(faults.find(expected), std::string::npos) << expected << "\n" << faults;
}

TEST(Track, RunsSmoothlyThroughItsKeysAndNeverBeyondThem) {
  Track<float> track;
  ASSERT_TRUE(FromText("0 0, 0.1 1, 0.5 1, 0.6 0.2, 1 0", track));
  for (int i = 0; i <= 100; ++i) {
    const float value = track.At(i / 100.0);
    EXPECT_GE(value, 0) << i;
    EXPECT_LE(value, 1.0001f) << i;
  }
  EXPECT_NEAR(track.At(0.3), 1, 1e-5);
  EXPECT_NEAR(track.At(0.6), 0.2, 1e-5);
  EXPECT_FALSE(FromText("0.5 1, 0.2 1", track)) << "out of order";
  EXPECT_FALSE(FromText("0.5 1 OutNothing", track));
}

}  // namespace
