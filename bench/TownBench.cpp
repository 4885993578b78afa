#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/SoftwareTarget.h"
#include "game/fronts/PopupConnector.h"
#include "tests/play/Everything.h"
#include "town/TownModel.h"
#include "town/TownStorageInfo.h"

namespace {

void RunTown(double seconds) {
  for (double left = seconds; left > 0; left -= 1.0 / 60) Engine::Frame(1.0 / 60);
}

void OpenTown() {
  Engine::Begin(true);
  Scenes::Load("FieldTest");
  RunTown(1);
  Everything::Open();
  for (const char* building : {"Farm1", "Farm2", "Farm3", "Farm4", "Farm5", "Mine", "Market"})
    TownModel::FieldBuildingConstruction(building);
  for (int popups = 0; popups < 20; ++popups) PopupConnector::HideAll(), RunTown(0.5);
}

// The full town with its fight, the logic of a frame. At most 50 us.
void AFrameOfTheTown(benchmark::State& state) {
  OpenTown();
  for (auto _ : state) Engine::Frame(1.0 / 60);
  state.counters["goods"] = static_cast<double>(TownStorageInfo::Instance().items.size());
  state.counters["objects"] = static_cast<double>(Scenes::All().size());
  Engine::End();
}
BENCHMARK(AFrameOfTheTown)->Unit(benchmark::kMicrosecond);

// The same with its picture, without a graphics card: of that only what moves is drawn. At most 1.5
// ms.
void APictureOfTheTown(benchmark::State& state) {
  OpenTown();
  SoftwareTarget target(540, 960);
  for (auto _ : state) {
    Engine::Frame(1.0 / 60);
    Renderer::Draw(target);
  }
  Engine::End();
}
BENCHMARK(APictureOfTheTown)->Unit(benchmark::kMicrosecond);

// From the tap that leads home to the town's first frame. At most 100 ms.
void ComingHome(benchmark::State& state) {
  OpenTown();
  for (auto _ : state) {
    Scenes::Load("FieldTest");
    Engine::Frame(1.0 / 60);
    Engine::Frame(1.0 / 60);
  }
  Engine::End();
}
BENCHMARK(ComingHome)->Unit(benchmark::kMillisecond);

}  // namespace
