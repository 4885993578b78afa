#include <gtest/gtest.h>

#include "battle/drops/UI_DropItem.h"
#include "battle/pools/PoolSO.h"
#include "battle/spawners/UI_EffectSpawner.h"
#include "engine/content/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/field/Camera.h"
#include "tests/game/SavedGame.h"

TEST(FlyingIcons, FlyFromTheFieldToTheCounterOfTheirKindAndComeBackToTheirPool) {
  Assets::Define("scenes", "TestHud", R"(<Scene><Use template="GameManager"/>
    <Camera size="6"/><Object name="wolf" position="1 2"/>
    <Canvas><Use template="CurrencyCounter" name="ruby" type="Ruby" anchor="top-left"/>
      <Use template="CurrencyCounter" name="gold" type="Gold" anchor="top-right"/>
      <Object name="Icons" anchor="fill"/></Canvas></Scene>)");
  Assets::Define("data", "Icons", R"(<PoolSO>
    <poolDatas itemName="TownUIDropItem" parentName="Icons" isUIItem="true" prefab="UIDropItem"/>
    </PoolSO>)");
  SavedGame game("TestHud");
  UI_EffectSpawner& icons = SceneObject::Create("icons").Add<UI_EffectSpawner>();
  icons.pool = DataAsset::Load<PoolSO>("Icons");
  icons.Init();
  Driver& screen = game.Screen();

  EXPECT_EQ(icons.GetGoalTransformByName("Gold").Get(), &screen.Find("gold"));
  EXPECT_FALSE(icons.GetGoalTransformByName("Flask"));
  icons.SpawnDropItemDefault("Flask", screen.Find("wolf"), nullptr);
  EXPECT_TRUE(Scenes::FindAllActive<UI_DropItem>().empty());

  icons.SpawnDropItemDefault("Gold", screen.Find("wolf"), nullptr);
  const auto flying = Scenes::FindAllActive<UI_DropItem>();
  ASSERT_EQ(flying.size(), 1u);
  const Vec2 from = screen.PlaceOf(flying.front()->Owner().Name());
  const Vec2 seen = Camera::Main()->WorldToScreen(screen.Find("wolf").Position().Flat());
  EXPECT_LT((from - seen).Length(), 80);
  screen.RunUntil([&] { return !flying.front(); }, 3);
  EXPECT_FALSE(flying.front());
  EXPECT_EQ(icons.pool->GetSpawner("TownUIDropItem")->CountUnused(), 1);
}
