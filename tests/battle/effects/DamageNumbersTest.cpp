#include <gtest/gtest.h>

#include "battle/effects/HpBarHehavior.h"
#include "battle/effects/HpEffectSpawner.h"
#include "battle/effects/TmpDamageSO.h"
#include "battle/field/FieldCover.h"
#include "battle/hits/ActionInfo.h"
#include "battle/pools/PoolSO.h"
#include "engine/content/Template.h"
#include "engine/core/Scenes.h"
#include "engine/driver/Driver.h"
#include "engine/field/Camera.h"
#include "engine/field/SpriteView.h"
#include "engine/text/Text.h"
#include "engine/ui/Box.h"
#include "engine/ui/Canvas.h"
#include "game/root/GameConfig.h"
#include "game/settings/GameSetting.h"
#include "tests/battle/TestBattle.h"

namespace {

class Attacker : public Fighter {
 public:
  ::CharacterType CharacterType() const override { return ::CharacterType::Enemy; }
};

class DamageNumbers : public testing::Test {
 protected:
  DamageNumbers() { numbers.pool = DataAsset::Load<PoolSO>("HpEffectPool"); }
  Driver game;
  HpEffectSpawner& numbers = SceneObject::Create("numbers").Add<HpEffectSpawner>();
};

}  // namespace

TEST_F(DamageNumbers, SayHowTheHitTurnedOut) {
  const struct {
    bool isWeak;
    AttributeType element;
    DamegeEffectType type;
    const char* style;
    const char* text;
  } cases[] = {
      {false, AttributeType::Fire, DamegeEffectType::Normal, "Normal", "1.23K"},
      {false, AttributeType::Fire, DamegeEffectType::Critical, "Critical", "1.23K"},
      {false, AttributeType::None, DamegeEffectType::Heal, "Heal", "1.23K"},
      {true, AttributeType::Fire, DamegeEffectType::Critical, "AttributeCritical",
       "<sprite name=\"ElementalFireIcon\">1.23K"},
      {true, AttributeType::Wind, DamegeEffectType::Normal, "AttributeNormal",
       "<sprite name=\"ElementalNatureIcon\">1.23K"},
  };
  for (const auto& one : cases) {
    ActionInfo hit;
    hit.isWeak = one.isWeak;
    hit.Attribute = one.element;
    hit.CriticalType = one.type;
    const auto number = numbers.SpawnItem(1234.0, {2, 3}, hit);
    ASSERT_TRUE(number);
    EXPECT_EQ(number->textLabel->GetText(), one.text);
    const auto& style = DataAsset::Load<TmpDamageSO>("TmpDamage")->dictionary.at(one.style);
    EXPECT_EQ(number->textLabel->size, style.size) << one.style;
    EXPECT_EQ(number->textLabel->outlineColor, style.outlineColor) << one.style;
  }
  EXPECT_EQ(numbers.SpawnMiss({})->textLabel->GetText(), "MISS");

  game.Run(1);
  EXPECT_EQ(numbers.pool->GetSpawner("Normal")->CountUnused(), 6);
}

TEST_F(DamageNumbers, TellTheHeroWhichElementHurtsHim) {
  Attacker& foe = SceneObject::Create("foe").Add<Attacker>();
  Fighter& hero = SceneObject::Create("hero").Add<Fighter>();
  const auto strike = [&](AttributeType element) {
    ActionInfo hit(&foe, 0, 1, "");
    hit.Target = &hero;
    hit.Attribute = element;
    hit.SetElemantalMatchup(AttributeType::Fire);
    return numbers.SpawnItem(100.0, {}, hit)->textLabel->GetText();
  };
  EXPECT_EQ(strike(AttributeType::Water), "<sprite name=\"ElementalWaterIcon\">-100");
  EXPECT_EQ(strike(AttributeType::Wind), "-100") << "a number of its own";
  EXPECT_EQ(strike(AttributeType::Water), "<sprite name=\"ElementalWaterIcon\">-200");
}

TEST_F(DamageNumbers, AreNotShownToWhoeverSwitchedThemOff) {
  DataAsset::Load<GameSetting>("GameSetting")->SetDamage(false);
  EXPECT_FALSE(numbers.SpawnItem(5, {}));
  EXPECT_FALSE(numbers.SpawnMiss({}));
}

TEST_F(DamageNumbers, StandWholeInTheOpenFieldAndNeverOnEachOther) {
  DataAsset::Load<GameConfig>("GameConfig")->Set();
  Template("BattleCamera").Make();
  const Rect view = Camera::Main()->View();
  // A board over the upper third.
  SceneObject& canvas = SceneObject::Create("canvas");
  canvas.Add<Canvas>();
  SceneObject& board = SceneObject::Create("board", &canvas);
  Box& box = Box::Of(board);
  FromText("0 0.67 1 1", box.anchor);
  box.Changed();
  board.Add<FieldCover>();
  const float ceiling = Lerp(view.y, view.Top(), 0.67f);

  ActionInfo heal;
  heal.CriticalType = DamegeEffectType::Heal;
  const float aboveHisBar = ceiling - 0.8f;
  EXPECT_GE(numbers.SpawnItem(5.0, {0, aboveHisBar}, heal)->place.y, aboveHisBar);

  const auto hit = std::make_shared<ActionInfo>();
  for (int i = 0; i < 60; ++i) {
    hit->CriticalType = i % 3 ? DamegeEffectType::Normal : DamegeEffectType::Critical;
    const float x = view.x + view.width * static_cast<float>(i % 7) / 6;
    numbers.SpawnItem(1e9 + i * 7e8, {x, static_cast<float>(i % 4)}, *hit);
    game.Frame();
    std::vector<Rect> places;
    for (const auto& one : Scenes::FindAllActive<HpEffect>()) {
      const Rect& place = one->place;
      EXPECT_GE(place.x, view.x);
      EXPECT_LE(place.Right(), view.Right());
      EXPECT_LT(place.Top(), ceiling);
      for (const Rect& other : places) {
        const Vec2 both = place.Cut(other).Size();
        EXPECT_LT(both.x * both.y, 1e-4f) << i;
      }
      places.push_back(place);
    }
    EXPECT_GT(places.size(), static_cast<size_t>(std::min(i, 5)));
  }
}

TEST_F(DamageNumbers, ThatTheViewPushesTogetherDoNotCoverEachOther) {
  DataAsset::Load<GameConfig>("GameConfig")->Set();
  Template("BattleCamera").Make();
  const auto numbersSeen = [] { return Scenes::FindAllActive<HpEffect>().size(); };
  const Rect view = Camera::Main()->View();
  for (const float share : {0.2f, 0.45f, 0.85f})
    numbers.SpawnItem(1.86e7, {view.x + view.width * share, 1});
  game.Frame();
  EXPECT_EQ(numbersSeen(), 3u);
  Camera::Main()->Owner().SetPosition(Camera::Main()->Owner().Position() +
                                      Vec3(view.width * 0.5f, 0));
  game.Frame();
  EXPECT_EQ(numbersSeen(), 2u);
  numbers.Clear();
  EXPECT_EQ(numbersSeen(), 0u);
}

TEST_F(DamageNumbers, ThatSomebodyHasMadeFarTooLargeEndNoBattle) {
  DataAsset::Load<GameConfig>("GameConfig")->Set();
  Template("BattleCamera").Make();
  numbers.SpawnItem(5.0, {});
  numbers.Clear();
  DataAsset::Load<TmpDamageSO>("TmpDamage")->dictionary.at("Normal").size = 2147483648.f;
  EXPECT_TRUE(numbers.SpawnItem(5.0, {}));
}

TEST_F(DamageNumbers, OfHitsThatLandOnSomebodyInQuickSuccessionAreOne) {
  Fighter& target = SceneObject::Create("target").Add<Fighter>();
  const auto hit = [&](double amount, const Ref<IDamageable>& who) {
    ActionInfo info;
    info.Target = who;
    return numbers.SpawnItem(amount, {1, 1}, info);
  };
  const auto first = hit(100, &target);
  game.Run(0.15);
  EXPECT_EQ(hit(23, &target), first);
  EXPECT_EQ(first->textLabel->GetText(), "123");
  EXPECT_NE(hit(5, &SceneObject::Create("other").Add<Fighter>()), first);
  EXPECT_NE(hit(5, nullptr), first);
  game.Run(0.4);
  EXPECT_NE(hit(7, &target), first) << "the next blow";
}

TEST(HealthBars, WhatAHitTakesStaysWhiteForAMoment) {
  Driver game;
  const auto config = DataAsset::Load<GameConfig>("GameConfig");
  config->Set();
  config->hpWhiteBarDelay = 0.2f;
  config->hpWhiteBarDuration = 0.4f;
  HpBarHehavior& bar = Template("HpBar").Make<HpBarHehavior>();
  const auto expect = [&](float red, float white, const char* when) {
    EXPECT_NEAR(bar.redBar->Owner().LocalScale().x, red, 0.03f) << when;
    EXPECT_NEAR(bar.whiteBar->Owner().LocalScale().x, white, 0.03f) << when;
  };
  bar.SetHpBar(1);
  expect(1, 1, "full");
  bar.SetHpBar(0.6);
  game.Run(0.15);
  expect(0.6f, 1, "just hit");
  bar.SetHpBar(0.4);
  game.Run(0.15);
  expect(0.4f, 1, "hit again while it waits");
  game.Run(0.25);
  expect(0.4f, 0.7f, "half the way");
  bar.SetHpBar(0.2);
  expect(0.2f, 0.4f, "hit again on the way");
  game.Run(1);
  expect(0.2f, 0.2f, "at rest");
  bar.SetHpBar(0.7);
  expect(0.7f, 0.7f, "healed");

  bar.UpdateBarImmediately(1);
  bar.UpdateRedBarImmediately(0.5);
  bar.UpdateWhiteBarGradually(0.5, 0);
  game.Run(0.2);
  expect(0.5f, 0.75f, "asked for bar by bar");
  bar.UpdateWhiteBarImmediately(0.6);
  game.Run(0.3);
  expect(0.5f, 0.6f, "and left there");
}

TEST(DamageStyles, OfTwoWithOneNameTheFirstCounts) {
  TmpDamageSO styles;
  styles.tmpForCritical.resize(2);
  styles.tmpForCritical[0].name = styles.tmpForCritical[1].name = "Critical";
  styles.tmpForCritical[0].size = 5;
  styles.Set();
  EXPECT_EQ(styles.dictionary["Critical"].size, 5);
  EXPECT_FALSE(styles.IsContainAsset("Miss"));
}
