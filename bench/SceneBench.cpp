#include <benchmark/benchmark.h>

#include "bench/Battle.h"
#include "engine/Engine.h"
#include "engine/content/Assets.h"
#include "engine/core/AssetFolder.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/draw/Sprite.h"

namespace {

constexpr double frameTime = 1.0 / 60;

void LoadBattle(Vec2 screen) {
  Engine::End();
  // All its pictures are to be painted anew.
  Sprites::UseFolder(AssetFolder() + "/sprites");
  Engine::Begin(true);
  Screen::Resize(screen);
  Assets::Define("scenes", "Battle", BattleScene());
  Scenes::Load("Battle");
  Engine::Frame(frameTime);
}

// A player sees a fade begin late when loading is not over with the loading: at most 20 ms from its
// end to the first picture, without a graphics card.
void TheFirstFrameOfABattle(benchmark::State& state) {
  SoftwareTarget target(1080, 1920);
  for (auto _ : state) {
    state.PauseTiming();
    LoadBattle({1080, 1920});
    state.ResumeTiming();
    Engine::Frame(frameTime);
    Renderer::Draw(target);
  }
}
BENCHMARK(TheFirstFrameOfABattle)->Unit(benchmark::kMillisecond);

void LoadingABattle(benchmark::State& state) {
  for (auto _ : state) LoadBattle({1080, 1920});
}
BENCHMARK(LoadingABattle)->Unit(benchmark::kMillisecond);

// Without a graphics card too, a battle is to run at 60 frames a second: 16 ms for all of it.
void AFrameOfABattle(benchmark::State& state) {
  const auto width = static_cast<int>(state.range(0)), height = width * 16 / 9;
  LoadBattle({static_cast<float>(width), static_cast<float>(height)});
  SoftwareTarget target(width, height);
  for (auto _ : state) {
    Engine::Frame(frameTime);
    Renderer::Draw(target);
  }
}
BENCHMARK(AFrameOfABattle)->Arg(540)->Arg(1080)->Unit(benchmark::kMillisecond);

}  // namespace
