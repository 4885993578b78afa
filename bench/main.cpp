#include <benchmark/benchmark.h>

#include "engine/Engine.h"

int main(int count, char** arguments) {
  benchmark::Initialize(&count, arguments);
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
  benchmark::RunSpecifiedBenchmarks();
  // Whatever they left lying about.
  Engine::End();
}
