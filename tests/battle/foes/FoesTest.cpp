#include <set>

#include "battle/foes/EnemyBehaviour.h"
#include "battle/hits/KnockBackInfo.h"
#include "characters/units/MoveInfo.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/counters/RequirementItemSO.h"
#include "tables/stages/DB_StageDifficulty.h"
#include "tests/battle/TestBattle.h"

namespace {

class Foes : public FieldOfBattle {
 protected:
  // A wolf with that much health and nothing else to its name.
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
  Ref<EnemyBehaviour> Put(const EnemyInfo& info, float x) {
    return battle.enemies->SpawnEnemy("Normal", {x, 0}, EnemySpawner::GetSpineSO("Wolf_Neutral"),
                                      info);
  }
};

}  // namespace

TEST_F(Foes, AFighterFellsTwoWavesAndTheBattleHearsOfEachDeathOnce) {
  std::vector<EnemyInfo> wave(3);
  for (EnemyInfo& one : wave)
    one.Set("Enemy31", 0, *DB_StageDifficulty::GetEntity("Chapter1Stage1"));
  int counted = 0;
  RequirementItemSO::Get(E_Requirement::MonsterKillCount)->OnValueChange +=
      [&](RequirementItemSO&) { ++counted; };
  std::set<const EnemyBehaviour*> bodies;
  int heard = 0;
  for (int round = 0; round < 2; ++round) {
    battle.enemies->SpawnEnemies(wave, [&](EnemyBehaviour& foe) {
      ++heard;
      bodies.insert(&foe);
    });
    EXPECT_FALSE(battle.enemies->IsExistEnemy(7, false)) << "they come from far";
    ASSERT_TRUE(game.RunUntil(
        [&] {
          if (const auto foe = battle.enemies->GetFirstEnemy(2, false))
            foe->UnderAttack(fighter.Hit(4, 0.1f));
          return battle.enemies->enemyInBattle.empty();
        },
        30));
  }
  EXPECT_EQ(heard, 6);
  EXPECT_EQ(bodies.size(), 3u) << "the fallen rise again for the next wave";
  EXPECT_EQ(counted, 6);
}
