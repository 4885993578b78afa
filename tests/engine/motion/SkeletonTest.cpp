#include <filesystem>
#include <fstream>

#include "engine/core/AssetFolder.h"
#include "engine/core/Log.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/motion/Skeleton.h"
#include "tests/FrameTest.h"

namespace {

class SkeletonTest : public FrameTest {
 protected:
  void SetUp() override {
    FrameTest::SetUp();
    Assets::Define("skeletons", "puppet", R"(
      <skeleton>
        <bone name="body" position="0 10"/>
        <bone name="arm" parent="body" position="5 0"/>
        <slot name="arm"/>
        <animation name="Idle" length="0.1" isLoop="true"><bone name="arm" rotate="0 0"/></animation>
        <animation name="Raise" length="1">
          <bone name="arm" rotate="0 0, 1 90 Linear"/>
          <event time="0" name="start"/>
          <event time="0.5" name="hit" number="2"/>
        </animation>
        <animation name="Lean" length="1"><bone name="body" move="0 3 0"/></animation>
      </skeleton>)");
    Assets::Define("skeletons", "stone", R"(
      <skeleton>
        <bone name="rock"/>
        <animation name="Idle" length="2"/>
      </skeleton>)");
    puppet = &SceneObject::Create("puppet").Add<Skeleton>();
    puppet->Initialize(SkeletonData::Load("puppet"));
    puppet->onEvent += [this](const SkeletonEvent& event) {
      story += event.name + std::to_string(event.number) + " ";
    };
  }

  // Where the tip of the arm points, in degrees.
  double Arm() {
    const Affine arm = puppet->BoneTransform("arm");
    return std::atan2(arm.b, arm.a) * 57.29577951308232;
  }

  Ref<Skeleton> puppet;
  std::string story;
};

TEST_F(SkeletonTest, AnimationsTurnBonesAndRaiseEventsAtTheirMoments) {
  puppet->timeScale = 2;
  puppet->SetAnimation(0, "Raise", false);
  Frame(0);
  EXPECT_EQ(story, "start0 ");
  Frame(0.2);
  EXPECT_NEAR(Arm(), 36, 0.01);
  EXPECT_EQ(puppet->BoneTransform("arm") * Vec2(), (Vec2{5, 10}));
  Frames(10, 0.1);
  EXPECT_EQ(story, "start0 hit2 ");
  EXPECT_NEAR(Arm(), 90, 0.01);
  EXPECT_TRUE(puppet->Current()->IsOver());
  EXPECT_EQ(puppet->LengthOf("Raise"), 1);

  // Another track moves other bones, or takes over.
  puppet->SetAnimation(1, "Lean", true);
  Frames(5, 0.1);
  EXPECT_EQ(puppet->BoneTransform("arm") * Vec2(), (Vec2{8, 10}));
  EXPECT_NEAR(Arm(), 90, 0.01);
}

TEST_F(SkeletonTest, AnUnknownAnimationThrowsAndChangesNothing) {
  puppet->SetAnimation(0, "Raise", false).time = 0.4;
  EXPECT_THROW(puppet->SetAnimation(0, "Fly", true), std::runtime_error);
  EXPECT_THROW(puppet->AddAnimation(0, "Fly", true), std::runtime_error);
  EXPECT_EQ(puppet->Current()->animation->name, "Raise");
  EXPECT_NEAR(Arm(), 36, 0.01);
}

TEST_F(SkeletonTest, ItGoesOverSmoothlyAndThenToWhatWasQueued) {
  puppet->SetAnimation(0, "Raise", false).time = 1;
  EXPECT_NEAR(Arm(), 90, 0.01);
  puppet->SetAnimation(0, "Idle", true);
  puppet->AddAnimation(0, "Raise", false);
  EXPECT_NEAR(Arm(), 90, 0.01);
  Frame(0.3);
  EXPECT_NEAR(Arm(), 90, 0.01) << "the frame in which it was told adds nothing";
  Frame(0.06);
  EXPECT_NEAR(Arm(), 45, 0.01);
  Frame(0.06);
  EXPECT_EQ(puppet->Current()->animation->name, "Raise");
}

TEST_F(SkeletonTest, ItsClockMayIgnoreTheGamesSpeed) {
  Time::SetScale(0.1);
  puppet->SetAnimation(0, "Raise", false);
  Frames(2, 0.1);
  EXPECT_NEAR(Arm(), 0.9, 0.01);
  puppet->isRealTime = true;
  Frame(0.1);
  EXPECT_NEAR(Arm(), 9.9, 0.01);
}

TEST_F(SkeletonTest, AListenerMayTurnItIntoSomethingElse) {
  puppet->onEvent += {puppet.Get(), [](Skeleton& self, const SkeletonEvent& event) {
                        if (event.name == "hit") self.Initialize(SkeletonData::Load("stone"));
                      }};
  puppet->animation = "Idle";
  puppet->SetAnimation(0, "Raise", false);
  Frames(8, 0.1);
  EXPECT_EQ(puppet->AnimationNames(), std::vector<std::string>{"Idle"});
  EXPECT_EQ(puppet->LengthOf("Idle"), 2);
  EXPECT_EQ(story, "start0 hit2 ");
}

TEST_F(SkeletonTest, ADrawingTellsAFigureItsJoints) {
  const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "joints";
  std::filesystem::create_directory(folder);
  std::ofstream(folder / "crane.svg") << R"(
      <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" data-pivot="50 90">
        <g id="feather" data-on="wing" data-pivot="20 30"/>
        <g id="shin_far" data-like="shin"/>
        <g id="leg_far" data-like="leg" data-pivot="60 50"/>
        <g id="leg" data-box="45 50 10 20" data-pivot="50 50"><rect width="9" height="9"/></g>
        <g id="shin" data-box="45 70 10 20" data-pivot="52 70"><rect width="9" height="9"/></g>
        <g id="wing" data-on="trunk" data-box="30 20 10 10" data-pivot="40 30"><rect width="9"/></g>
      </svg>)";
  Sprites::UseFolder(folder);
  Assets::Define("skeletons", "bird", R"(
      <skeleton>
        <bone name="root"/><bone name="trunk" parent="root" position="0 45"/>
        <bone name="leg" parent="trunk"/><bone name="shin" parent="leg"/>
        <bone name="leg_far" parent="trunk"/><bone name="shin_far" parent="leg_far"/>
      </skeleton>)");
  Assets::Define("skeletons", "crane", R"(<skeleton body="bird" drawing="crane"/>)");
  puppet->Initialize(SkeletonData::Load("crane"));
  const std::pair<const char*, Vec2> joints[] = {
      {"leg", {0, 40}},       {"shin", {2, 20}},     {"wing", {-10, 60}},
      {"feather", {-30, 60}}, {"leg_far", {10, 40}}, {"shin_far", {12, 20}},
  };
  for (const auto& [bone, place] : joints) {
    const Vec2 found = puppet->BoneTransform(bone) * Vec2();
    EXPECT_NEAR(found.x, place.x, 0.01) << bone;
    EXPECT_NEAR(found.y, place.y, 0.01) << bone;
  }
  // As the drawing has them, the far leg in the shadow and behind.
  const auto& slots = puppet->data->slot;
  ASSERT_EQ(slots.size(), 6u);
  EXPECT_EQ(slots[2].sprite, slots[3].sprite);
  EXPECT_LT(slots[2].color.r, slots[3].color.r);
  EXPECT_FALSE(slots[0].sprite);

  Assets::Define("skeletons", "dust", "<skeleton/>");
  Assets::Define("skeletons", "ghost", R"(<skeleton body="dust" drawing="crane"/>)");
  EXPECT_GE(SkeletonData::Load("ghost")->FindBone("shin"), 0)
      << "it stands, though its body has no bones";
  Sprites::UseFolder(AssetFolder() + "/sprites");
}

TEST_F(SkeletonTest, FaultsInItsDataNameTheirLine) {
  Assets::Define("skeletons", "wrong", R"(<skeleton>
  <bone name="a" parent="b"/>
  <bone name="b"/>
  <slot name="c"/>
  <skin name="red"><part slot="d"/></skin>
  <animation name="Idle">
    <bone name="e" rotate="0 0, 0 1"/>
  </animation>
</skeleton>)");
  Assets::Define("skeletons", "egg", R"(<skeleton body="hen"><bone name="a"/></skeleton>)");
  Assets::Define("skeletons", "hen", R"(<skeleton body="egg"><bone name="a"/></skeleton>)");
  std::string faults;
  for (const std::string& fault : Assets::Check())
    if (fault.find("wrong.xml") != fault.npos || fault.find("egg") != fault.npos)
      faults += fault + "\n";
  for (const char* expected :
       {"wrong.xml:2: no bone \"b\" stands before \"a\"", "wrong.xml:4: there is no bone \"c\"",
        "wrong.xml:5: there is no slot \"d\"", "wrong.xml:7: there is no bone \"e\"",
        "egg.xml:1: there is no body \"hen\"", "does not take \"0 0, 0 1\""})
    EXPECT_NE(faults.find(expected), std::string::npos) << expected << "\n" << faults;
}

TEST_F(SkeletonTest, SkinsAndSlotsColourTheSameBody) {
  Skeleton& wolf = SceneObject::Create("wolf").Add<Skeleton>();
  wolf.Initialize(SkeletonData::Load("wolf"));
  // The sum of red less that of blue, left and right of where it stands.
  const auto warmth = [&] {
    SoftwareTarget target(80, 60);
    target.Begin({0, 0, 0, 0});
    Painter painter(target);
    painter.Push(Affine::Move({40, 5}) * Affine::Scale({0.3f, 0.3f}));
    wolf.Draw(painter);
    painter.Pop();
    target.End();
    std::pair<int, int> sides;
    for (size_t i = 0; i < target.Pixels().size(); ++i) {
      const uint32_t pixel = target.Pixels()[i];
      (i % 80 < 40 ? sides.first : sides.second) += ((pixel >> 16) & 255) - (pixel & 255);
    }
    return sides;
  };
  EXPECT_LT(warmth().first, 0);
  wolf.SetSkin("fire");
  EXPECT_GT(warmth().first, 0);
  EXPECT_GT(warmth().second, 0);
  wolf.SetSkin("default");
  wolf.SetSlotColor("tail", {1, 0, 0, 1});
  wolf.SetSlotColor("head", {0, 0, 1, 1});
  const auto painted = warmth();
  EXPECT_GT(painted.first, painted.second + 1000);
  for (const SkeletonSlot& slot : wolf.data->slot) wolf.SetSlotColor(slot.name, {1, 1, 1, 0});
  EXPECT_EQ(warmth(), std::pair(0, 0));
}

TEST_F(SkeletonTest, AFigureTakesItsBodyAndStandsOnItsOwnFeet) {
  Assets::Define("skeletons", "walker", R"(
      <skeleton standing="hips" feet="leg" rests="belly">
        <bone name="hips" position="0 10"/>
        <bone name="leg" parent="hips" position="0 -2"/>
        <bone name="belly" parent="hips"/>
        <animation name="Crouch" length="1" grounded="0 1, 1 0">
          <bone name="hips" move="0 0 3, 1 0 3"/>
          <bone name="leg" rotate="0 180, 1 180"/>
        </animation>
        <animation name="Bow" length="1"><bone name="hips" rotate="0 10"/></animation>
      </skeleton>)");
  Assets::Define("skeletons", "stilts", R"(
      <skeleton body="walker">
        <bone name="leg" position="0 -7"/>
        <bone name="hat" parent="belly" position="0 5"/>
        <slot name="leg" sprite="wolf#lower_leg"/>
        <slot name="belly" sprite="wolf#body"/>
        <animation name="Bow" like="Bow"><bone name="belly" rotate="0 20"/></animation>
      </skeleton>)");
  puppet->Initialize(SkeletonData::Load("stilts"));
  const auto sprite = Sprites::Get("wolf#lower_leg");
  const float foot = sprite->Pivot().y * sprite->Size().y;
  const auto height = [&](const char* bone) { return (puppet->BoneTransform(bone) * Vec2()).y; };
  EXPECT_NEAR(height("leg"), foot, 0.01);
  EXPECT_NEAR(height("hat"), foot + 7 + 5, 0.01);

  // With its foot up it lies on its belly, 3 higher as told; in the air it does neither.
  puppet->SetAnimation(0, "Crouch", false);
  Frames(14, 0.001);
  EXPECT_GT(height("hips"), foot);
  Frames(10, 0.1);
  EXPECT_NEAR(height("hips"), 13, 0.01);

  const SkeletonAnimation* bow = puppet->data->FindAnimation("Bow");
  EXPECT_EQ(bow->bone.size(), 2u);
  EXPECT_EQ(bow->Length(), 1);
}

}  // namespace
