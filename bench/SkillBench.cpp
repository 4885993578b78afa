#include <benchmark/benchmark.h>

#include "engine/core/Log.h"
#include "tests/characters/EndlessBattle.h"

namespace {

// An hour in which the hero uses all his skills, without drawing. At most 5 s.
void AnHourOfSkills(benchmark::State& state) {
  const LogCapture quiet;
  EndlessBattle battle;
  for (auto _ : state) battle.FightWithAll(150);
}
BENCHMARK(AnHourOfSkills)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
