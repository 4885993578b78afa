#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/content/Template.h"
#include "engine/core/Time.h"
#include "engine/driver/Driver.h"
#include "engine/field/Camera.h"
#include "engine/field/Collider.h"
#include "engine/field/Particles.h"
#include "engine/field/SpriteView.h"

namespace {

TEST(Field, ATapFindsWhatLiesUnderItInTheScenesOrder) {
  Assets::Define("scenes", "Yard", R"(
    <Scene>
      <Camera size="5" position="3 1"/>
      <Collider name="barn" layer="Town" size="2 2" position="4 1"/>
      <Object name="plots" position="2 0">
        <Collider name="pond" layer="Town" radius="1" position="2 1" scale="2 1"/>
        <Collider name="closed" layer="Town" position="2 1" active="false"/>
      </Object>
      <Collider name="cloud" layer="Sky" size="9 9"/>
      <Collider name="field" layer="Town" points="0 0, 2 0, 0 2" position="4 1"/>
    </Scene>)");
  Driver game("Yard", {500, 1000});
  const auto at = [](Vec2 pixels) {
    std::string names;
    for (const auto& found : Collider::AllAt(Camera::Main()->ScreenToWorld(pixels), "Town"))
      names += found->Owner().Name() + " ";
    return names;
  };
  // 100 pixels make a unit, and (3, 1) is in the middle.
  EXPECT_EQ(at({360, 510}), "barn pond field ");
  EXPECT_EQ(at({520, 510}), "pond field ");
  EXPECT_EQ(at({360, 390}), "");
  game.Find("barn").SetActive(false);
  EXPECT_EQ(Collider::At({4.1f, 1.1f}, "Town")->Owner().Name(), "pond");
}

TEST(Field, ABarShrinksTowardsTheEndItHangsBy) {
  Driver game;
  Assets::Define("templates", "Bar",
                 R"(<SpriteView sprite="gauge_fill" size="96 10" pivot="0 0.5"/>)");
  auto& bar = Template("Bar").Make<SpriteView>();
  EXPECT_EQ(bar.Area(), (Rect{0, -5, 96, 10}));
  bar.isMirrored = true;
  EXPECT_EQ(bar.Area(), (Rect{-96, -5, 96, 10}));
}

TEST(Field, ParticlesMayFlyOnWhileTheGameStandsStill) {
  Driver game;
  Assets::Define("templates", "Burst", R"(<Particles burst="5" lifetime="0.2"/>)");
  auto& slowed = Template("Burst").Make<Particles>();
  auto& free = Template("Burst").Make<Particles>();
  free.isRealTime = true;
  Time::SetScale(0.01);
  game.Run(0.3);
  EXPECT_EQ(slowed.Count(), 5);
  EXPECT_EQ(free.Count(), 0);
}

TEST(Field, AStormOfParticlesLeavesTheGameRunning) {
  Driver game;
  Assets::Define("templates", "Storm", R"(<Particles burst="2000000000" rate="1e9"/>)");
  auto& storm = Template("Storm").Make<Particles>();
  game.Run(0.1);
  EXPECT_EQ(storm.Count(), 2000);
}

}  // namespace
