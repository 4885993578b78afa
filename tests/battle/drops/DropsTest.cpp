#include "battle/drops/DropActionInfo.h"
#include "battle/drops/DropItem.h"
#include "battle/drops/UI_DropItem.h"
#include "engine/content/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/field/SpriteView.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "tables/common/SpriteResourceModel.h"
#include "tests/battle/FieldOfBattle.h"
#include "ui/kit/currency/UICurrency.h"

namespace {

class Drops : public FieldOfBattle {
 protected:
  Ref<DropItem> Lying() { return Scenes::FindActive<DropItem>(); }
};

}  // namespace

TEST_F(Drops, LieThereForAMomentAsWhatTheyAre) {
  const struct {
    const char* name;
    const char* kind;
    const char* sprite;
    bool rolls;
  } cases[] = {{"Ruby", "DropItem", "DropRuby", true},
               {"Dice", "DropItem", "DropDice", true},
               {"Gold", "DropCoin", "Gold", true},
               {"TreasureCoin", "DropBox", "Icon_Chest", false}};
  for (const auto& one : cases) {
    battle.drops->SpawnItem(one.name, 0.5f, {3, 0});
    game.Run(0.4);
    EXPECT_FALSE(Lying());
    game.Run(0.2);
    const auto item = Lying();
    ASSERT_TRUE(item) << one.name;
    EXPECT_EQ(item->itemName, one.kind);
    EXPECT_EQ(item->sr->sprite, Sprites::Get(one.sprite));
    game.Run(1);
    EXPECT_EQ(item->Owner().Position().x != 3, one.rolls);
    EXPECT_NEAR(item->Owner().Position().x, 3, 0.5);
    game.Run(0.3);
    EXPECT_FALSE(item) << one.name;
  }
}

TEST_F(Drops, AreOnTheirWayToThePurseBeforeAVictoryIsCovered) {
  battle.drops->SpawnItem("Ruby", 0, {3, 0});
  game.Run(0.1);
  battle.drops->SpawnItem("Dice", 0, {2, 0});
  battle.drops->Hurry();
  battle.drops->SpawnItem("Dice", 0.1f, {2, 0});
  game.Run(0.15);
  EXPECT_TRUE(Lying());
  game.Run(0.4);
  EXPECT_FALSE(Lying());
  game.Run(2);
  battle.drops->SpawnItem("Dice", 0, {2, 0});
  game.Run(1);
  EXPECT_TRUE(Lying()) << "in the next battle they take their time";
}

TEST_F(Drops, ACoinPopsOutAndGoesOnItsWayWhenItsTimeHasCome) {
  const auto info = std::make_shared<DropActionInfo>();
  info->dropItemName = "Ruby";
  info->spawnPosition = {2, 0};
  info->dropDuration = 0.4f;
  info->dropPopHeight = 1;
  info->dropMoveDelay = 0.6f;
  auto coin = battle.drops->SpawnItem(info);
  game.Run(0.2);
  EXPECT_NEAR(coin->innerPos->LocalPosition().y, 1, 0.1);
  game.Run(0.7);
  EXPECT_NEAR(coin->innerPos->LocalPosition().y, 0, 0.01);
  EXPECT_TRUE(coin);
  game.Run(0.2);
  EXPECT_FALSE(coin);

  info->dropUIUpTime = Time::Game() + 3;
  coin = battle.drops->SpawnItem(info);
  game.Run(2.9);
  EXPECT_TRUE(coin);
  game.Run(0.2);
  EXPECT_FALSE(coin);
}

TEST(FlyingIcons, ReachTheirCounterThoughTheyAreTakenBackOnTheWay) {
  Assets::Define("data", "Glow", R"(<AnimatorData><state name="rest"/>
      <state name="glow" length="9"/><change to="glow" on="show"/></AnimatorData>)");
  Assets::Define("templates", "Purse", R"(<UICurrency type="Ruby" x="300" y="700">
      <add><Animator id="ani" data="Glow"/></add>
      <Image id="imgCurrency" width="60" height="60"/><Text id="text"/></UICurrency>)");
  Driver game;
  Template("GameManager").Make();
  SceneObject& canvas = SceneObject::Create("canvas");
  canvas.Add<Canvas>();
  for (const bool isTakenBack : {false, true}) {
    const auto& purse = Template("Purse").Make<Tandrel::UICurrency>(&canvas);
    auto& icon = Template("UIDropItem").Make<UI_DropItem>(&canvas);
    icon.SetDestroyAction([](PoolableItem& item) { item.Owner().SetActive(false); });
    const auto info = std::make_shared<DropActionInfo>();
    info->dropItemName = "Ruby";
    info->goalTransform = &purse.Owner();
    icon.Set(info, {}, 0.5f);
    // It takes its time however slow the battle runs.
    Time::SetScale(0.1);
    game.Run(0.25);
    EXPECT_EQ(purse.ani->CurrentState(), "rest");
    EXPECT_GT(icon.Owner().Position().y, 500);
    if (isTakenBack)
      icon.Release();
    else
      game.Run(0.3);
    game.Frame();
    EXPECT_EQ(purse.ani->CurrentState(), "glow");
  }
}
