#include "battle/hits/KnockBackInfo.h"
#include "battle/units/AttackInfo.h"
#include "characters/animation/SpineController.h"
#include "characters/hero/TransitionSkillBehaviour.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/motion/Skeleton.h"
#include "game/items/InventoryModel.h"
#include "tables/common/DB_DataCommon.h"
#include "tests/characters/hero/HeroInBattle.h"

using Hero = HeroInBattle;

TEST_F(Hero, StrikesWhenHisBladeDoesAndAsOftenAsHisSpeedSays) {
  Begin();
  const float interval = DB_DataCommon::GetEntity("MainCharacterAttackSpeedBase")->value();
  const Ref<EnemyBehaviour> foe = Put(1.5f), other = Put(2);
  std::vector<double> hits, blades;
  foe->HealthInfo().onNowHealthPowerChanged += [&](auto&&...) { hits.push_back(Time::Game()); };
  auto& figure = *hero().SpineController()->GetSkeleton();
  figure.onEvent += [&](const SkeletonEvent& event) {
    if (event.name == "hit") blades.push_back(Time::Game());
  };
  for (const double speed : {1., 2.}) {
    Give("AttackSpeedMultiplier", speed - 1);
    ASSERT_EQ(StatusConnector::GetValue(FinalStatusType::AttackSpeed), speed);
    game.Run(1);
    hits.clear();
    blades.clear();
    game.Run(interval * 9 / speed);
    ASSERT_NEAR(hits.size(), 9, 1);
    ASSERT_NEAR(hits.size(), blades.size(), 1);
    for (size_t i = 0; i < std::min(hits.size(), blades.size()); ++i)
      EXPECT_NEAR(hits[i], blades[i], 0.035) << i << " at " << speed;
    EXPECT_NEAR(hits[6] - hits[3], 3 * interval / speed, 0.1) << "a combo";
  }
  EXPECT_LT(other->HealthInfo().NowHealthPowerRate(), 1) << "he strikes all before him";
}

TEST_F(Hero, WhoCannotBeginForWantOfARowEndsLikeAnyOther) {
  const TableRows<DB_DataCommon> none("name,value\n");
  EXPECT_THROW(Begin(), std::out_of_range);
}

TEST_F(Hero, TakesWholeHitsUnlessHeEvadesThem) {
  Begin();
  const Ref<EnemyBehaviour> foe = Put(50);
  HealthInfo& health = hero().HealthInfo();
  const auto taken = [&](const std::shared_ptr<ActionInfo>& hit) {
    const double before = health.nowHealthPower;
    hero().UnderAttack(hit);
    return before - health.nowHealthPower;
  };
  const double armour = StatusConnector::GetValue(FinalStatusType::Defence);
  const double damage = 20, kept = 1 - armour / (armour + 2 * damage);
  EXPECT_EQ(taken(HitBy(foe, damage)), std::floor(damage * kept));
  EXPECT_EQ(taken(HitBy(foe, 0)), 1);
  EXPECT_EQ(taken(HitBy(nullptr, damage)), 0) << "nobody's";
  EXPECT_EQ(taken(std::make_shared<ActionInfo>(&hero(), 0, 1, "")), 0);
  Give("Evasion", 1e9);
  EXPECT_EQ(taken(HitBy(foe, damage)), 0);
  hero().Heal(100);
  EXPECT_EQ(health.nowHealthPower, health.maxHealthPower);
}

TEST_F(Hero, FallsOnceAndStrikesNobodyAfterThat) {
  Begin();
  const Ref<EnemyBehaviour> foe = Put(1.5f);
  game.Run(0.5);
  const auto strike = hero().SpineController()->GetNowAction();
  ASSERT_TRUE(game.RunUntil([&] { return hero().SpineController()->GetNowAction() != strike; }));
  const double left = foe->HealthInfo().nowHealthPower;
  auto last = HitBy(foe, 1e9);
  last->DelayDuration = 0.3f;
  hero().UnderAttack(last);
  hero().UnderAttack(HitBy(foe, 1e9));
  EXPECT_EQ(defeats, 1) << "the battle hears of it before it is seen";
  game.Run(0.2);
  EXPECT_NE(hero().SpineController()->GetNowAction()->name, "Dead");
  game.Run(0.2);
  EXPECT_EQ(hero().SpineController()->GetNowAction()->name, "Dead");
  game.Run(2);
  EXPECT_EQ(foe->HealthInfo().nowHealthPower, left);
  EXPECT_EQ(Time::Scale(), 1);
  Give("HpRegenIncrease", 0.5);
  battle.isGameOn = true;
  game.Run(2);
  EXPECT_TRUE(hero().HealthInfo().IsDead()) << "nor does he come back by himself";
}

TEST_F(Hero, TakesAllWithHimThatHeBeganWhenANewOneComes) {
  Begin();
  size_t objects = 0;
  for (int round = 0; round < 5; ++round) {
    battle.isGameOn = true;
    const Ref<McBehaviour> old = party.mainCharacter;
    auto last = HitBy(Put(1.5f), 1e9);
    last->DelayDuration = 0.5f;
    game.Run(0.5);
    old->UnderAttack(last);
    old->SetSlowForTransition(-1);
    battle.enemies->RemoveAllEnimies();
    Begin();
    EXPECT_FALSE(old);
    EXPECT_EQ(McBehaviour::mc, party.mainCharacter);
    EXPECT_EQ(Time::Scale(), 1);
    game.Run(2);
    EXPECT_EQ(hero().SpineController()->GetNowAction()->name, "Move") << "he lives";
    const size_t now = Scenes::All().size();
    if (round < 2) objects = now;
    EXPECT_EQ(now, objects);
  }
  EXPECT_EQ(defeats, 5);
}

TEST_F(Hero, IsThrownBackAndStandsUpAgain) {
  Begin();
  const Ref<EnemyBehaviour> foe = Put(9);
  const auto hit = HitBy(foe, 1);
  const auto knock = std::make_shared<KnockBackInfo>();
  hit->AddStatusEffect(knock);
  const float before = foe->Owner().Position().x;
  hero().UnderAttack(hit);
  game.Run(knock->knockBackActionDuration);
  EXPECT_NEAR(foe->Owner().Position().x - before, knock->knockBackX, 0.7)
      << "the field slides forward";
  SceneObject& body = hero().GetTransitionSkillBehaviour("")->Owner();
  EXPECT_NE(body.LocalRotation(), Vec3());
  game.Run(1);
  EXPECT_EQ(body.LocalRotation(), Vec3());
}

TEST_F(Hero, WalksOffWithHisPartyAfterAVictory) {
  Begin();
  bool isGone = false;
  hero().OnEndBattle = [&] { isGone = true; };
  const Ref<EnemyBehaviour> foe = Put(1.5f);
  game.Run(0.4);
  battle.isGameOn = false;
  party.EndBattle(2);
  game.Run(2.4);
  EXPECT_FALSE(isGone);
  EXPECT_GT(hero().XPos(), 4);
  game.Run(1);
  EXPECT_TRUE(isGone);
}

TEST_F(Hero, WhatIsLeftOnTheGroundStaysBehindAsHeWalksOn) {
  Assets::Define("templates", "Crater", "<Object/>");
  Begin();
  SpineAnimationPlusEffect crater;
  crater.effectPrefab = Template("Crater");
  crater.isGlobalEffect = true;
  crater.isLocalPosition = true;
  crater.position = {1, 0};
  crater.duration = 5;
  const auto beside = hero().SpineController()->SetOnSkillEffect(crater);
  crater.isAttachedInField = true;
  const auto left = hero().SpineController()->SetOnSkillEffect(crater);
  const float start = hero().XPos() + 1;
  battle.background->TranslateX(-3, false);
  EXPECT_FLOAT_EQ(beside->Position().x, start);
  EXPECT_FLOAT_EQ(left->Position().x, start - 3);
}

TEST_F(Hero, CanBePushedAside) {
  Begin();
  const Vec3 before = hero().Owner().Position();
  hero().AddMyPosition(0.5f, -1);
  EXPECT_EQ(hero().Owner().Position(), before + Vec3(0.5f, -1));
}

TEST_F(Hero, GoesOnWithWhatHeDoesInTheCostumeThatHePutsOn) {
  Begin();
  const auto action = [&] { return hero().SpineController()->GetNowAction()->name; };
  const auto wear = [&](const char* costume) {
    InventoryModel::AddInventoryItem(costume, int64_t{1}, "");
    InventoryModel::SetEquipItem(costume, EquippedType::CharacterCostume);
    const auto before = hero().CharacterSpineSO();
    hero().SetNowCostume();
    EXPECT_NE(hero().CharacterSpineSO(), before);
  };
  game.Run(1);
  ASSERT_EQ(action(), "Move");
  wear("TierCostume003");
  game.Run(0.5);
  EXPECT_EQ(action(), "Move") << "he does not slide in his standing pose";

  const Ref<EnemyBehaviour> foe = Put(1.5f);
  ASSERT_TRUE(game.RunUntil([&] { return action().starts_with("Attack"); }));
  wear("TierCostume005");
  EXPECT_TRUE(action().starts_with("Attack"));
  const double left = foe->HealthInfo().nowHealthPower;
  game.Run(3);
  EXPECT_LT(foe->HealthInfo().nowHealthPower, left);
  battle.enemies->RemoveAllEnimies();
  game.Run(1.5);
  EXPECT_EQ(action(), "Move");
}
