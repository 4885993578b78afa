#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/content/Template.h"
#include "game/root/GameManager.h"
#include "tests/battle/TestBattle.h"

namespace {

// Sixty foes around a fighter who takes what they deal and strikes one of them each frame.
class Brawl {
 public:
  Brawl() {
    Engine::Begin(true);
    Template("GameManager").Make();
    battle = &SceneObject::Create("battle").Add<TestBattle>();
    battle->background = &Template("Map1").Make<BackgroundBehaviour>();
    Template("BattleCamera").Make();
    Tandrel::GameManager::Instance().ChangeBattle(*battle);
    fighter = &SceneObject::Create("fighter").Add<Fighter>();
    EnemyInfo wolf;
    wolf.enemyName = "Enemy32";
    wolf.hp = 1e12;
    wolf.moveSpeed = 2;
    wolf.attackSpeed = 1;
    wolf.attackRange = 2;
    for (int i = 0; i < 60; ++i)
      battle->enemies->SpawnEnemy("Normal", {static_cast<float>(i % 10), 0},
                                  EnemySpawner::GetSpineSO("Wolf_Fire"), wolf);
  }
  ~Brawl() { Engine::End(); }

  void Frame() {
    fighter->taken.clear();
    const auto& foes = battle->enemies->enemyInBattle;
    ++turn;
    foes[turn % foes.size()]->UnderAttack(fighter->Hit(turn * 97.0, 0.1f));
    benchmark::DoNotOptimize(battle->enemies->GetFirstEnemy(2, false));
    battle->background->TranslateX(turn % 2 ? -0.04f : 0.04f, false);
    Engine::Frame(1.0 / 60);
  }

 private:
  TestBattle* battle;
  Fighter* fighter;
  int turn = 0;
};

// The logic of a frame with 60 fighting units, their bars, flashes, effects and numbers. At most
// 50 us.
void FightingUnits(benchmark::State& state) {
  Brawl brawl;
  for (int i = 0; i < 200; ++i) brawl.Frame();
  for (auto _ : state) brawl.Frame();
}
BENCHMARK(FightingUnits)->Unit(benchmark::kMicrosecond);

}  // namespace
