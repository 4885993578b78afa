#include <gtest/gtest.h>

#include "battle/pools/EffectSpawner.h"
#include "battle/pools/PoolSO.h"
#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/driver/Driver.h"

namespace {

class EffectPools : public testing::Test {
 protected:
  EffectPools() {
    Assets::Define("templates", "Spark", "<EffectBase/>");
    Assets::Define("templates", "Coin", "<PoolableItem/>");
    Assets::Define("data", "Effects", R"(<PoolSO>
      <poolDatas itemName="spark" parentName="effects" prefab="Spark" duration="1"/>
      <poolDatas itemName="flame" parentName="effects" prefab="Spark"/>
      <poolDatas itemName="coin" parentName="effects" prefab="Coin"/>
      <poolDatas itemName="nothing" parentName="effects"/>
      <poolDatas itemName="lost" parentName="nowhere" prefab="Coin" isUIItem="true"/></PoolSO>)");
    spawner.pool = DataAsset::Load<PoolSO>("Effects");
    const LogCapture log;
    spawner.Init();
    EXPECT_TRUE(log.Has(LogLevel::Warning, "the pool of \"nothing\" has no template"));
    EXPECT_TRUE(log.Has(LogLevel::Error, "the pool of \"lost\" has no parent \"nowhere\""));
  }
  int Unused(const char* name) { return spawner.pool->GetSpawner(name)->CountUnused(); }

  Driver game;
  EffectSpawner& spawner = SceneObject::Create("spawner").Add<EffectSpawner>();
};

}  // namespace

TEST_F(EffectPools, AnEffectGoesBackWhenItsTimeIsUpAndIsLentOutAgain) {
  const Ref<EffectBase> spark = spawner.SpawnItem(" spark ", {3, 2});
  const EffectBase* first = spark.Get();
  EXPECT_EQ(spark->Owner().Position(), Vec3(3, 2));
  EXPECT_EQ(spark->Owner().Parent()->Name(), "effects");
  game.Run(0.9);
  EXPECT_TRUE(spark && spark->IsActive());
  game.Run(0.2);
  EXPECT_FALSE(spark);
  EXPECT_EQ(Unused("spark"), 1);

  // Another time is for one use.
  const Ref<EffectBase> next = spawner.SpawnItem("spark", {});
  EXPECT_EQ(next.Get(), first);
  next->SetDuration(0.5f);
  game.Run(0.6);
  EXPECT_FALSE(next);
  const Ref<EffectBase> last = spawner.SpawnItem("spark", {});
  game.Run(0.9);
  EXPECT_TRUE(last);
  game.Run(0.2);
  EXPECT_EQ(Unused("spark"), 1);
}

TEST_F(EffectPools, OneWithoutATimeStaysUntilItIsReleasedAndGoesBackOnce) {
  const Ref<EffectBase> flame = spawner.SpawnItem("flame", {});
  game.Run(20);
  ASSERT_TRUE(flame);
  flame->Release();
  EXPECT_FALSE(flame);
  EXPECT_EQ(Unused("flame"), 1);

  // The time of the use before does not end the next one.
  const Ref<EffectBase> spark = spawner.SpawnItem("spark", {});
  game.Run(0.5);
  spark->Release();
  const Ref<EffectBase> next = spawner.SpawnItem("spark", {});
  game.Run(0.7);
  EXPECT_TRUE(next);
}

TEST_F(EffectPools, WhatIsNoEffectIsNotSpawned) {
  const LogCapture log;
  EXPECT_FALSE(spawner.SpawnItem("coin", {}));
  EXPECT_EQ(Unused("coin"), 1);
  for (const char* name : {"nothing", "lost", "snow"}) {
    EXPECT_FALSE(spawner.SpawnItem(name, {})) << name;
    EXPECT_FALSE(spawner.IsExistItem(name)) << name;
    EXPECT_TRUE(log.Has(LogLevel::Error, "there is no pool of \"" + std::string(name)));
  }
  const size_t objects = Scenes::All().size();
  for (int i = 0; i < 10; ++i) EXPECT_TRUE(spawner.IsExistItem("flame"));
  EXPECT_EQ(Scenes::All().size(), objects) << "asking takes none";
}
