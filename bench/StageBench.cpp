#include <benchmark/benchmark.h>
#include <malloc.h>

#include "battle/stages/StageModel.h"
#include "engine/core/Log.h"
#include "game/save/records/UserInfoStage.h"
#include "game/stats/StatusConnector.h"
#include "tables/stages/DB_Stage.h"
#include "tests/Trials.h"
#include "tests/battle/stages/Traveller.h"

namespace {

// A player whose hero is just strong enough for the stage that he is at.
class Journey {
 public:
  void Play(double seconds) {
    for (double left = seconds; left > 0; --left) {
      Grow();
      player.Play(1);
    }
  }
  // So many stages, from the first one on.
  void PlayStages(int64_t count) {
    StageModel::GetNormalStageInfo()->highestStage = 0;
    while (StageModel::GetHighestStageLevel() < count) Play(1);
  }

 private:
  void Grow() {
    const auto foes =
        DB_StageDifficulty::GetEntity(StageModel::GetNextStageData()->difficultyData());
    auto& stats = StatusConnector::Instance()->statusMap;
    stats.Get("AttackDamageIncrease")->SetStatusItem("bench", 2 * foes->baseHpNormal());
    stats.Get("HealthPowerIncrease")->SetStatusItem("bench", 100 * foes->baseAttackDamageNormal());
  }

  const LogCapture quiet;
  Traveller player;
};

// Stage after stage, without drawing. At most 50 ms, which is 3 s for an hour.
void AMinuteOfBattle(benchmark::State& state) {
  Journey journey;
  for (auto _ : state) journey.Play(60);
}
BENCHMARK(AMinuteOfBattle)->Unit(benchmark::kMillisecond);

// The same stages again and again: whoever leaves the game open for weeks must find it as light as
// before, give or take what is just on the field. VELDAN_THOROUGH=500 plays ten thousand.
void StagesForWeeks(benchmark::State& state) {
  Journey journey;
  constexpr int road = 10;
  for (int i = 0; i < 3; ++i) journey.PlayStages(road);
  const size_t before = mallinfo2().uordblks;
  for (auto _ : state)
    for (int stages = 0; stages < Trials(20); stages += road) journey.PlayStages(road);
  state.counters["KB grown"] =
      (static_cast<double>(mallinfo2().uordblks) - static_cast<double>(before)) / 1024;
}
BENCHMARK(StagesForWeeks)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
