#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "battle/foes/EnemySpawner.h"
#include "characters/animation/CharacterSpineSO.h"
#include "characters/animation/SpineController.h"
#include "game/root/GameConfig.h"
#include "tables/stages/DB_StageDifficulty.h"
#include "tables/stages/DB_StageEnemy.h"
#include "tests/battle/FieldOfBattle.h"

namespace {

class Spawner : public FieldOfBattle {
 protected:
  Spawner() {
    auto& config = *GameConfig::Instance();
    config.enemyGroupXInterval = 8;
    config.enemyGroupXIntervalOfUnit = 1.5f;
    config.enemyCatercornerMultiplier = 0;
    battle.isGameOn = false;
  }
  Ref<EnemyBehaviour> Put(float x) {
    EnemyInfo info;
    info.hp = 10;
    return enemies.SpawnEnemy("Normal", {x, 0}, EnemySpawner::GetSpineSO("Slime_Neutral"), info);
  }
  void SpawnWave(const std::vector<const char*>& names) {
    std::vector<EnemyInfo> wave(names.size());
    for (size_t i = 0; i < names.size(); ++i)
      wave[i].Set(names[i], 0, *DB_StageDifficulty::GetEntity("Chapter1Stage1"));
    enemies.SpawnEnemies(wave, {});
  }
  static std::vector<float> Places(const EnemySpawner::Targets& targets) {
    std::vector<float> places;
    for (const auto& target : targets) places.push_back(target->XPos());
    return places;
  }

  EnemySpawner& enemies = *battle.enemies;
};

using Xs = std::vector<float>;

}  // namespace

TEST_F(Spawner, SetsAWaveDownInARowBehindThoseWhoStillFall) {
  SpawnWave({"Enemy1", "Enemy31", "Enemy1"});
  EnemySpawner::Targets all;
  enemies.GetEnemiesInRange(99, false, all);
  EXPECT_EQ(Places(all), (Xs{8, 9.5, 11}));

  const struct {
    float fallenAt, heroAt, start;
  } cases[] = {{9, 0, 10.5}, {2, 0, 8}, {40, 0, 20}, {9, 2, 12.5}, {9, -3, 10.5}};
  for (const auto& one : cases) {
    enemies.RemoveAllEnimies();
    fighter.Owner().SetPosition({one.heroAt, 0});
    Put(one.fallenAt)->UnderAttack(fighter.Hit(99, 5));
    SpawnWave({"Enemy1"});
    EXPECT_EQ(enemies.GetFirstEnemy(99, false)->XPos(), one.start) << one.fallenAt;
  }
}

TEST_F(Spawner, HasABodyForEveryFoeOfTheTables) {
  DB_StageEnemy::ForEachEntity([&](const DB_StageEnemy& row) {
    if (row.enemyType() == EnemyType::WorldBoss) return;
    SpawnWave({row.name().c_str()});
    const auto& foe = *enemies.enemyInBattle.back();
    EXPECT_EQ(foe.isBoss, row.enemyType() == EnemyType::Boss);
    EXPECT_EQ(foe.CharacterSpineSO()->Name(), row.spineSO());
  });
}

TEST_F(Spawner, KnowsWhomToHit) {
  for (const float x : {7, 3, 3, 5}) Put(x);
  const auto& all = enemies.enemyInBattle;
  all[3]->UnderAttack(fighter.Hit(99, 5));

  EXPECT_EQ(enemies.GetFirstEnemy(5, false), all[1]);
  EXPECT_EQ(enemies.GetLastEnemy(5, false), all[1]);
  EXPECT_EQ(enemies.GetLastEnemy(7, false), all[0]);
  EXPECT_FALSE(enemies.GetFirstEnemy(2.9f, false));
  EXPECT_EQ(enemies.GetFirstEnemy(9, true), all[3]) << "the one whose death nobody has seen";
  EXPECT_TRUE(enemies.IsExistEnemy(3, false));
  EXPECT_FALSE(enemies.IsExistEnemy(3, true));
  EXPECT_EQ(enemies.CalculateEnemyCount(), 3);

  EXPECT_EQ(enemies.GetEnemy(9, RangePointType::Far, false), all[0]);
  EXPECT_EQ(enemies.GetEnemy(9, RangePointType::All, false), all[1]);
  EXPECT_EQ(enemies.GetEnemy(9, RangePointType::Random, true), all[3]);
  EXPECT_FALSE(enemies.GetEnemy(2, RangePointType::Random, false));

  EnemySpawner::Targets around;
  enemies.GetEnemiesInSmallRange(all[1], 0, false, around);
  enemies.GetEnemiesInSmallRange(all[1], 0, false, around);
  EXPECT_EQ(around, (EnemySpawner::Targets{all[1], all[2]}));
  around.clear();
  enemies.GetEnemiesInPositionRange(5, 2, false, around);
  EXPECT_EQ(Places(around), (Xs{7, 3, 3}));
}

TEST_F(Spawner, LeavesAsManyTargetsAsASkillMayHave) {
  const struct {
    int count;
    RangePointType type;
    Xs left;
  } cases[] = {
      {0, RangePointType::Near, {6, 2, 4}}, {3, RangePointType::Far, {6, 2, 4}},
      {2, RangePointType::Near, {2, 4}},    {2, RangePointType::Far, {6, 4}},
      {1, RangePointType::All, {6, 2, 4}},
  };
  for (const float x : {6, 2, 4}) Put(x);
  for (const auto& one : cases) {
    EnemySpawner::Targets targets;
    enemies.GetEnemiesInRange(9, false, targets);
    EnemySpawner::GetCountByRangePoint(one.count, one.type, targets);
    EXPECT_EQ(Places(targets), one.left) << one.count << EnumName(one.type);
  }
  EnemySpawner::Targets targets;
  enemies.GetEnemiesInRange(9, false, targets);
  EnemySpawner::GetCountByRangePoint(1, RangePointType::Random, targets);
  EXPECT_EQ(targets.size(), 1u);
}

TEST_F(Spawner, LetsACrowdStandApartAndWalkUpWhenItsFirstHaveFallen) {
  SpawnWave({"Enemy1", "Enemy31", "Enemy61", "Enemy1", "Enemy111"});
  battle.isGameOn = true;
  game.Run(8);
  const auto foes = enemies.enemyInBattle;
  const auto places = [&] {
    Xs xs;
    for (const auto& foe : enemies.enemyInBattle)
      if (!foe->IsDead()) xs.push_back(foe->Owner().Position().x);
    std::ranges::sort(xs);
    return xs;
  };
  Xs xs = places();
  ASSERT_EQ(xs.size(), 5u);
  for (size_t i = 1; i < xs.size(); ++i) EXPECT_GT(xs[i], xs[i - 1] + 0.15f) << i;
  EXPECT_LT(xs.back(), 3) << "within the view";
  std::set<int> heights;
  for (const auto& foe : foes) {
    heights.insert(static_cast<int>(std::floor(foe->Owner().Position().y * 4)));
    EXPECT_LE(foe->GetAttackDistance(), foe->attackInfo.attackRange) << "all strike";
  }
  EXPECT_GE(heights.size(), 3u) << "in ranks";

  // The two in front fall: whoever moves up has his legs move.
  for (int i = 0; i < 2; ++i) {
    const auto nearest = std::ranges::min_element(
        foes, {}, [](const auto& foe) { return foe->IsDead() ? 99 : foe->Owner().Position().x; });
    (*nearest)->UnderAttack(fighter.Hit(1e9));
  }
  std::map<const EnemyBehaviour*, float> before;
  int steps = 0;
  for (int frame = 0; frame < 240; ++frame) {
    for (const auto& foe : enemies.enemyInBattle)
      if (!foe->IsDead()) before[foe.Get()] = foe->Owner().Position().x;
    game.Frame();
    for (const auto& foe : enemies.enemyInBattle) {
      if (foe->IsDead() || foe->Owner().Position().x == before[foe.Get()]) continue;
      // With its last step it stands.
      const std::string& action = foe->SpineController()->GetNowAction()->name;
      steps += action == "Move";
      EXPECT_TRUE(action == "Move" || action == "Idle") << action;
    }
  }
  EXPECT_GT(steps, 20);
  EXPECT_LT(places().front(), xs[2] - 0.2f);
}
