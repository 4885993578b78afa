#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/core/Task.h"
#include "engine/core/Wait.h"
#include "tests/Program.h"
#include "tests/WolfHunt.h"

namespace {

constexpr double frameTime = 1.0 / 60;

class Still : public Component {};

class Busy : public Component {
 public:
  int turns = 0;

 protected:
  void OnUpdate() override { ++turns; }
};

Task<> WalkForEver() {
  while (true) co_await NextFrame();
}

// A battle with all that stands around it: at most 0.1 ms.
void AFrameOf2000ObjectsOfWhich300Update(benchmark::State& state) {
  Engine::Begin(true);
  SceneObject& field = SceneObject::Create("field");
  for (int i = 0; i < 2000; ++i) {
    SceneObject& object = SceneObject::Create("object", &field);
    object.Add<Still>();
    if (i < 300) object.Add<Busy>();
  }
  Engine::Frame(frameTime);
  for (auto _ : state) Engine::Frame(frameTime);
  Engine::End();
}
BENCHMARK(AFrameOf2000ObjectsOfWhich300Update)->Unit(benchmark::kMicrosecond);

// Each flow at most 200 ns: the time for an item.
void ResumingWaitingFlows(benchmark::State& state) {
  Engine::Begin(true);
  constexpr int count = 1000;
  for (int i = 0; i < count; ++i) WalkForEver().Forget();
  for (auto _ : state) Engine::Frame(frameTime);
  state.SetItemsProcessed(state.iterations() * count);
  Engine::End();
}
BENCHMARK(ResumingWaitingFlows)->Unit(benchmark::kMicrosecond);

// With all that begins and ends with each of its wolves and arrows, drawn by nobody: at most 10 ms.
void AMinuteOfAHuntForFortyWolves(benchmark::State& state) {
  Engine::Begin(true);
  {
    const WolfHunt hunt(40);
    for (auto _ : state)
      for (int i = 0; i < 3600; ++i) Engine::Frame(frameTime);
  }
  Engine::End();
}
BENCHMARK(AMinuteOfAHuntForFortyWolves)->Unit(benchmark::kMillisecond);

// From the start of the program to its first picture: at most 0.3 s.
void StartingTheGame(benchmark::State& state) {
  const std::string program = "'" + Program("veldan") + "' --offscreen 'picture /dev/null'";
  for (auto _ : state)
    if (std::system(program.c_str()) != 0) state.SkipWithError("the game did not start");
}
BENCHMARK(StartingTheGame)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
