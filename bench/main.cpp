#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>

#include "engine/Engine.h"

// The benches keep their saves in a folder of their own.
int main(int count, char** arguments) {
  std::string folder = (std::filesystem::temp_directory_path() / "veldan-benches-XXXXXX").string();
  if (!mkdtemp(folder.data())) return 1;
  setenv("VELDAN_STORAGE", folder.c_str(), 1);
  benchmark::Initialize(&count, arguments);
  if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
  benchmark::RunSpecifiedBenchmarks();
  // Whatever they left lying about.
  Engine::End();
  std::filesystem::remove_all(folder);
}
