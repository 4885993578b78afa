#include <set>

#include "battle/drops/DropActionInfo.h"
#include "battle/drops/DropItem.h"
#include "battle/effects/EffectProjectile.h"
#include "battle/effects/HpEffect.h"
#include "battle/hits/KnockBackInfo.h"
#include "characters/animation/SpineController.h"
#include "characters/units/MoveInfo.h"
#include "engine/content/Assets.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/text/Text.h"
#include "game/counters/RequirementItemSO.h"
#include "tables/stages/DB_StageDifficulty.h"
#include "tests/battle/FieldOfBattle.h"

namespace {

class Foes : public FieldOfBattle {
 protected:
  // A wolf with nothing to its name but this.
  static EnemyInfo Wolf(double hp = 100) {
    EnemyInfo info;
    info.enemyName = "Enemy31";
    info.hp = hp;
    info.atk = 7;
    info.moveSpeed = 2;
    info.attackSpeed = 1;
    info.attackRange = 1;
    return info;
  }
  Ref<EnemyBehaviour> Put(float x, const EnemyInfo& info = Wolf(),
                          const char* figure = "Wolf_Neutral") {
    return battle.enemies->SpawnEnemy("Normal", {x, 0}, EnemySpawner::GetSpineSO(figure), info);
  }
  template <class Effect, class... Args>
  void HitWith(EnemyBehaviour& foe, Args&&... args) {
    const auto hit = fighter.Hit(1);
    hit->EffectInfos.push_back(std::make_shared<Effect>(std::forward<Args>(args)...));
    foe.UnderAttack(hit);
  }
  // How far it walks in a second.
  float Walk(EnemyBehaviour& foe) {
    const float from = foe.Owner().Position().x;
    game.Run(1);
    return from - foe.Owner().Position().x;
  }
  // What the numbers on the field say.
  static std::string Numbers() {
    std::string all;
    for (const auto& number : Scenes::FindAllActive<HpEffect>())
      all += number->textLabel->GetText() + " ";
    return all;
  }
};

}  // namespace

TEST_F(Foes, AFighterFellsWaveAfterWaveAndTheBattleHearsOfEachDeathOnce) {
  std::vector<EnemyInfo> wave(3);
  for (EnemyInfo& one : wave)
    one.Set("Enemy31", 0, *DB_StageDifficulty::GetEntity("Chapter1Stage1"));
  int counted = 0;
  RequirementItemSO::Get(E_Requirement::MonsterKillCount)->OnValueChange +=
      [&](RequirementItemSO&) { ++counted; };
  std::set<const EnemyBehaviour*> bodies;
  int heard = 0;
  size_t objects = 0;
  constexpr int rounds = 12;
  for (int round = 0; round < rounds; ++round) {
    if (round == 2) objects = Scenes::All().size();
    battle.enemies->SpawnEnemies(wave, [&](EnemyBehaviour& foe) {
      ++heard;
      bodies.insert(&foe);
    });
    EXPECT_FALSE(battle.enemies->IsExistEnemy(6, false)) << "they come from far";
    ASSERT_TRUE(game.RunUntil(
        [&] {
          if (const auto foe = battle.enemies->GetFirstEnemy(2, false))
            foe->UnderAttack(fighter.Hit(4, 0.1f));
          return battle.enemies->enemyInBattle.empty();
        },
        30));
  }
  EXPECT_EQ(heard, 3 * rounds);
  EXPECT_EQ(counted, 3 * rounds);
  EXPECT_EQ(bodies.size(), 3u) << "the fallen rise again for the next wave";
  EXPECT_LT(Scenes::All().size(), objects + rounds) << "and nothing is left of the wave before";
}

TEST_F(Foes, WalkUpToTheHeroAndStrikeHimAsOftenAsTheyMay) {
  const auto foe = Put(3);
  game.Run(0.5);
  EXPECT_NEAR(foe->Owner().Position().x, 2, 0.05);
  game.Run(3);
  // Half a second more of walking, then at once, and once a second.
  EXPECT_EQ(fighter.taken.size(), 3u);
  EXPECT_NEAR(foe->GetAttackDistance(), 1, 0.05);
  EXPECT_EQ(fighter.taken[0]->Damage, 7);
  EXPECT_FLOAT_EQ(fighter.taken[0]->DelayDuration, 0.21f) << "when the wolf's jaws close";

  battle.isGameOn = false;
  game.Run(2);
  EXPECT_EQ(fighter.taken.size(), 3u);
}

TEST_F(Foes, TakeWholeDamageAndAtLeastOne) {
  const struct {
    double damage, defence, fire;
    AttributeType element;
    double taken;
  } cases[] = {
      {0.4, 0, 0, AttributeType::None, 1},      {0, 0, 0, AttributeType::None, 1},
      {-5, 0, 0, AttributeType::None, 1},       {7.9, 0, 0, AttributeType::None, 7},
      {30, 60, 0, AttributeType::None, 15},     {30, 40, 20, AttributeType::Fire, 15},
      {30, 60, 1000, AttributeType::Water, 15},
  };
  for (const auto& one : cases) {
    EnemyInfo info = Wolf();
    info.defence = one.defence;
    info.fireElementResistance = one.fire;
    const auto foe = Put(5, info);
    const auto hit = fighter.Hit(one.damage);
    hit->Attribute = one.element;
    foe->UnderAttack(hit);
    EXPECT_EQ(foe->HealthInfo().nowHealthPower, 100 - one.taken) << one.damage;
  }
}

TEST_F(Foes, ShowAHitWhenItLands) {
  const auto foe = Put(5, Wolf(100));
  foe->UnderAttack(fighter.Hit(250, 0.5f));
  EXPECT_TRUE(foe->IsDead() && foe->IsDelayedDead());
  foe->UnderAttack(fighter.Hit(7, 0.5f));
  game.Run(0.4);
  EXPECT_EQ(Numbers(), "");
  game.Run(0.2);
  EXPECT_EQ(Numbers(), "250 ") << "the dead take nothing more";

  EnemyInfo nimble = Wolf();
  nimble.evasion = 1e9;
  const auto other = Put(5, nimble);
  const auto hit = fighter.Hit(7);
  hit->Accuracy = 0;
  other->UnderAttack(hit);
  EXPECT_TRUE(other->HealthInfo().IsFullHealth());
  EXPECT_NE(Numbers().find("MISS"), std::string::npos);
}

TEST_F(Foes, OfOneAttackersEffectsOnlyTheFirstCountsWhileItLasts) {
  const auto foe = Put(20);
  HitWith<StunInfo>(*foe, "Mc", 0.5f);
  HitWith<StunInfo>(*foe, "Mc", 5.f);
  HitWith<SlowInfo>(*foe, "Mc", 5.f, 0.5f, 0.5f);
  EXPECT_NEAR(Walk(*foe), 1, 0.05);
  EXPECT_NEAR(Walk(*foe), 2, 0.05);
  HitWith<SlowInfo>(*foe, "Mc", 1.f, 0.5f, 0.5f);
  EXPECT_NEAR(Walk(*foe), 1, 0.05) << "it has run out";

  // Only with the first hit of an attack.
  const auto second = std::make_shared<ActionInfo>(&fighter, 1, 2, "");
  second->EffectInfos.push_back(std::make_shared<StunInfo>("Mc", 1.f));
  second->Accuracy = 1e9;
  foe->UnderAttack(second);
  EXPECT_NEAR(Walk(*foe), 2, 0.05);
}

TEST_F(Foes, AreAsSlowAsAllSlowsMakeThemAndAsFastAsEverAfterwards) {
  const auto foe = Put(20);
  HitWith<SlowInfo>(*foe, "pet", 2.f, 0.5f, 0.5f);
  game.Run(1);
  HitWith<SlowInfo>(*foe, "ally", 2.f, 0.8f, 0.2f);
  EXPECT_FLOAT_EQ(foe->attackInfo.attackSpeed, 2.5f);
  EXPECT_FLOAT_EQ(foe->MoveInfo()->moveSpeed, 0.8f);
  game.Run(1.1);
  EXPECT_FLOAT_EQ(foe->attackInfo.attackSpeed, 1.25f);
  EXPECT_FLOAT_EQ(foe->MoveInfo()->moveSpeed, 1.6f);
  game.Run(1);
  EXPECT_FLOAT_EQ(foe->attackInfo.attackSpeed, 1);
  EXPECT_FLOAT_EQ(foe->MoveInfo()->moveSpeed, 2);
}

TEST_F(Foes, AStunStopsTheWalkButLeavesALaterAttackWhereItWas) {
  EnemyInfo slow = Wolf();
  slow.attackSpeed = 3;
  const auto foe = Put(0.9f, slow);
  game.Run(0.1);
  ASSERT_EQ(fighter.taken.size(), 1u);
  HitWith<StunInfo>(*foe, "Mc", 1.f);
  EXPECT_NEAR(foe->resumeActionTime(), Time::Game() + 2.9, 0.1);
  EXPECT_NEAR(foe->MoveInfo()->resumeMoveTime, Time::Game() + 1, 0.01);
}

TEST_F(Foes, BurnToDeathWhoeverDodgesAndWhicheverHitBringsTheFire) {
  EnemyInfo nimble = Wolf(50);
  nimble.evasion = 1e6;
  const auto foe = Put(20, nimble);
  const auto last = std::make_shared<ActionInfo>(&fighter, 2, 3, "");
  last->Accuracy = 1e12;
  last->EffectInfos.push_back(std::make_shared<BurnInfo>("Mc", 3.f, 1, 3, 20));
  foe->UnderAttack(last);
  EXPECT_EQ(foe->HealthInfo().nowHealthPower, 29);
  game.Run(1.1);
  EXPECT_EQ(foe->HealthInfo().nowHealthPower, 9);
  game.Run(1);
  EXPECT_TRUE(foe->IsDead());
}

TEST_F(Foes, FlyBackOutOfReachUnlessTheyAreBosses) {
  KnockBackInfo knock;
  knock.knockBackX = 3;
  knock.knockBackTotalDuration = 0.6f;
  const auto foe = Put(2);
  foe->KnockBack(knock);
  EXPECT_FALSE(battle.enemies->IsExistEnemy(9, false));
  EXPECT_TRUE(foe->goKnockBack->IsActive());
  game.Run(0.4);
  EXPECT_NEAR(foe->Owner().Position().x, 5, 0.01);
  EXPECT_FALSE(foe->goKnockBack->IsActive());
  game.Run(0.3);
  EXPECT_TRUE(battle.enemies->IsExistEnemy(6, false));
  foe->KnockBack(knock);
  HitWith<GravityInfo>(*foe, "Mc", 5.f, 0.2f, 3.f);
  game.Run(0.4);
  EXPECT_FALSE(foe->goKnockBack->IsActive()) << "a whirl has caught it";

  EnemyInfo chief = Wolf();
  chief.enemyType = EnemyType::Boss;
  const auto boss = Put(2, chief);
  boss->KnockBack(knock);
  game.Run(0.2);
  EXPECT_LT(boss->Owner().Position().x, 2);
}

TEST_F(Foes, ANewLifeKnowsNothingOfTheOneBefore) {
  auto foe = Put(5, Wolf(10));
  const EnemyBehaviour* body = foe.Get();
  KnockBackInfo knock;
  knock.knockBackTotalDuration = 3;
  HitWith<SlowInfo>(*foe, "Mc", 9.f, 0.5f, 0.9f);
  foe->UnderAttack(fighter.Hit(5, 4));
  foe->KnockBack(knock);
  const std::string guid = foe->GUID();
  game.Run(0.1);
  battle.enemies->RemoveAllEnimies();
  EXPECT_FALSE(foe);
  EXPECT_TRUE(battle.enemies->enemyInBattle.empty());

  foe = Put(20);
  ASSERT_EQ(foe.Get(), body);
  EXPECT_NE(foe->GUID(), guid);
  EXPECT_EQ(foe->SpineController()->Owner().LocalRotation(), Vec3());
  EXPECT_LT(foe->XPos(), 21);
  EXPECT_NEAR(Walk(*foe), 2, 0.05);
  game.Run(4);
  EXPECT_EQ(Numbers(), "") << "nor does a hit land that was meant for the other";
  HitWith<StunInfo>(*foe, "Mc", 1.f);
  EXPECT_NEAR(Walk(*foe), 0, 0.05);
}

TEST_F(Foes, ShootArrowsThatLandOnceThoughTheirArcherFalls) {
  Assets::Define("templates", "Arrow", "<EffectProjectile/>");
  Assets::Define("data", "Quiver", R"(<PoolSO>
      <poolDatas itemName="Arrow" parentName="Arrows" prefab="Arrow"/></PoolSO>)");
  Assets::Define("data", "Archer", R"(<CharacterSpineSO modeType="Enemy" skeletonDataAsset="wolf">
      <animationList name="Idle" duration="1.4" isLoop="true"/>
      <animationList name="Move" duration="0.48" isLoop="true"/>
      <animationList name="Attack1" duration="0.5" actionTime="0.21"/>
      <animationList name="Dead" duration="0.85"/>
      <effectProjectile name="Arrow" speed="10" isLocalPosition="true"/>
      <effectForEnter effectPrefab="Halo" isLocalPosition="true" delay="0.1"/></CharacterSpineSO>)");
  Assets::Define("templates", "Halo", "<Object name='Halo'/>");
  battle.projectiles = &SceneObject::Create("quiver").Add<EffectSpawner>();
  battle.projectiles->pool = DataAsset::Load<PoolSO>("Quiver");
  EnemyInfo far = Wolf(1);
  far.attackRange = 5;

  const auto stunned = Put(5, far, "Archer");
  game.Run(0.1);
  HitWith<StunInfo>(*stunned, "Mc", 9.f);
  const auto archer = Put(4.5f, Wolf(1), "Archer");
  archer->attackInfo.attackRange = 5;
  game.Run(0.3);
  const SceneObject& body = archer->Owner();
  EXPECT_TRUE(body.FindChild("Halo"));
  archer->UnderAttack(fighter.Hit(9));
  EXPECT_TRUE(fighter.taken.empty());
  game.Run(2);
  EXPECT_FALSE(body.FindChild("Halo"));
  EXPECT_EQ(fighter.taken.size(), 1u);
  EXPECT_EQ(battle.projectiles->pool->GetSpawner("Arrow")->CountUnused(), 1);
}

TEST_F(Foes, LeaveWhenTheyAreSentAwayButDieInPeace) {
  const auto living = Put(5), dying = Put(6);
  int deaths = 0;
  for (const auto& foe : {living, dying}) foe->onDead = [&](EnemyBehaviour&) { ++deaths; };
  dying->UnderAttack(fighter.Hit(1000, 0.3f));
  living->ReleaseForLiving();
  dying->ReleaseForLiving();
  EXPECT_FALSE(living);
  EXPECT_TRUE(dying);
  game.Run(3);
  EXPECT_EQ(deaths, 1);
  EXPECT_FALSE(dying);
}

TEST_F(Foes, OneThatComesAloneStopsWhereItsReachEnds) {
  const auto foe = Put(3);
  EXPECT_NE(foe->GetAttackDistance(), foe->XPos()) << "in a crowd they scatter";
  foe->SetBoss(EnemySpawner::GetSpineSO("Wolf_Neutral"), Wolf());
  EXPECT_EQ(foe->GetAttackDistance(), foe->XPos());
}

TEST_F(Foes, ABossesCoinsLieThereLonger) {
  Assets::Define("data", "Generous",
                 R"(<StageSO dropDuration="0.4" dropMoveDelay="0.6" dropMaxDistance="0 0"/>)");
  battle.staging = DataAsset::Load<StageSO>("Generous");
  EnemyInfo chief = Wolf();
  chief.enemyType = EnemyType::Boss;
  std::vector<Ref<DropItem>> coins;
  for (const auto& foe : {Put(3), Put(5, chief)}) {
    const auto drop = foe->GetDropActionInfo(0, foe->IsBoss());
    drop->hasUI = false;
    coins.push_back(battle.drops->SpawnItem(drop));
    EXPECT_EQ(coins.back()->Owner().Position(), foe->Owner().Position());
  }
  EXPECT_EQ(coins[0]->dropItemName, "Ruby");
  EXPECT_EQ(coins[1]->dropItemName, "Gold");
  game.Run(1.2);
  EXPECT_FALSE(coins[0]);
  EXPECT_TRUE(coins[1]);
  game.Run(2);
  EXPECT_FALSE(coins[1]);
}
