#include <benchmark/benchmark.h>

#include "tables/layer/Tables.h"

namespace {

// All content, read and checked: at most 150 ms.
void ReadingAndCheckingAllTables(benchmark::State& state) {
  for (auto _ : state) {
    Tables::Unload();
    benchmark::DoNotOptimize(Tables::Check());
  }
}
BENCHMARK(ReadingAndCheckingAllTables)->Unit(benchmark::kMillisecond);

}  // namespace
