#include <gtest/gtest.h>

#include "battle/effects/EffectProjectile.h"
#include "battle/effects/ParticleSystemPromise.h"
#include "battle/pools/EffectSpawner.h"
#include "battle/pools/PoolSO.h"
#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/driver/Driver.h"
#include "engine/field/Particles.h"

TEST(Projectiles, OneThatIsTakenBackNeverLandsNotEvenForItsNextUse) {
  Driver game;
  Assets::Define("templates", "Arrow", "<EffectProjectile directionType='NonStatic'/>");
  Assets::Define(
      "data", "Arrows",
      "<PoolSO><poolDatas itemName='arrow' parentName='arrows' prefab='Arrow'/></PoolSO>");
  EffectSpawner& spawner = SceneObject::Create("spawner").Add<EffectSpawner>();
  spawner.pool = DataAsset::Load<PoolSO>("Arrows");
  const auto shoot = [&](int& hits) {
    const auto arrow = spawner.SpawnItem("arrow", {}).As<EffectProjectile>();
    arrow->SetAndMoveWithSpeed({}, {10, 0}, 5, 10, [&hits] { ++hits; });
    return arrow;
  };
  int first = 0, second = 0;
  shoot(first)->Release();
  const auto arrow = shoot(second);
  game.Run(0.5);
  EXPECT_NEAR(arrow->Owner().Position().x, 5, 0.1f);
  EXPECT_NEAR(arrow->Owner().Position().y, 0.5f, 0.02f);
  EXPECT_EQ(second, 0);
  game.Run(0.6);
  EXPECT_EQ(first, 0);
  EXPECT_EQ(second, 1);
}

TEST(Projectiles, CanBeMadeReadyFirstAndSentOffLater) {
  Driver game;
  auto& arrow = SceneObject::Create("arrow").Add<EffectProjectile>();
  int hits = 0;
  arrow.OnEnd = [&] { ++hits; };
  arrow.Set({}, {10, 0}, 0);
  game.Run(0.2);
  EXPECT_EQ(arrow.Owner().Position().x, 0);
  arrow.MoveWithSpeed(20);
  game.Run(0.25);
  EXPECT_NEAR(arrow.Owner().Position().x, 5, 0.5f);
  game.Run(0.3);
  EXPECT_EQ(hits, 1);
}

TEST(Projectiles, AShortWayIsStillSeen) {
  Driver game;
  for (const auto& [kind, time] :
       {std::pair{"EffectProjectile", 0.1}, {"EffectProjectileInBack", 0.03}}) {
    Assets::Define("templates", kind, "<" + std::string(kind) + "/>");
    int hits = 0;
    const LogCapture log;
    Template(kind).Make<EffectProjectile>().SetAndMoveWithSpeed({}, {0.3f, 0}, 0, 10,
                                                                [&] { ++hits; });
    game.Run(time - 0.015);
    EXPECT_EQ(hits, 0) << kind;
    game.Run(0.035);
    EXPECT_EQ(hits, 1) << kind;
  }
}

TEST(ParticlePromises, WaitForTheirTargetAndDoNotPileUp) {
  Driver game;
  const auto promise = [](const char* target, const char* what, float value) {
    ParticleSystemPromise::Promise({target, what, value});
  };
  for (int i = 1; i <= 100; ++i) promise("Frog", "startSize", static_cast<float>(i));
  promise("Frog", "startSpeed", 2);
  promise("Frog", "startNothing", 2);
  promise("Frog", "startRotation", 30);
  promise("Frog", "gravityModifier", 1);
  promise("Frog", "maxParticles", 5);
  promise("Whale", "startSize", 9);
  EXPECT_EQ(ParticleSystemPromise::CountPromises(), 7);
  Assets::Define(
      "templates", "Bubbles",
      "<ParticleSystemPromise targetName='Frog'><Particles id='ps'/></ParticleSystemPromise>");
  const auto& bubbles = Template("Bubbles").Make<ParticleSystemPromise>();
  EXPECT_EQ(bubbles.ps->size.from, 10000);
  EXPECT_EQ(bubbles.ps->speed.to, 200);
  EXPECT_EQ(bubbles.ps->rotation->to, 30);
  EXPECT_FLOAT_EQ(bubbles.ps->gravity.y, -981);
  EXPECT_EQ(bubbles.ps->maxCount, 5);
  EXPECT_EQ(ParticleSystemPromise::CountPromises(), 1);
}
