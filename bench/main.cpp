/*
 * Runs the benchmarks that the arguments select while a SpareDevice exists, and ends the engine
 * before that device goes.
 */
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "tools/SpareDevice.h"

int main(int count, char** arguments) {
  benchmark::Initialize(&count, arguments);
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
  const SpareDevice device;
  benchmark::RunSpecifiedBenchmarks();
  // Whatever they left lying about.
  Engine::End();
}
