#include <benchmark/benchmark.h>

#include <chrono>
#include <thread>

#include "engine/Engine.h"
#include "engine/content/Assets.h"
#include "engine/core/AssetFolder.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/draw/Sprite.h"
#include "engine/driver/Driver.h"

namespace {

using Clock = std::chrono::steady_clock;

void BecomeKnown() {
  Driver game("Intro");
  const auto isInHub = [] { return Scenes::Current() == "FieldTest"; };
  game.RunUntil([&] { return game.IsShown("goGuestBtn") || isInHub(); });
  // He is since the last time that this was measured.
  if (isInHub()) return;
  game.Run(0.5);
  game.Tap("box");
  game.Tap("goGuestBtn");
  game.RunUntil(isInHub);
  game.Run(1);
}

// For a player who has been here before: at most 2.6 s, for 2.1 s of which he looks at the title.
void FromTheStartToTheHub(benchmark::State& state) {
  constexpr auto frameTime = std::chrono::duration<double>(1.0 / 60);
  Engine::End();
  BecomeKnown();
  SoftwareTarget target(540, 960);
  for (auto _ : state) {
    state.PauseTiming();
    Engine::End();
    // A program that has just begun has read nothing.
    Assets::Reset();
    Sprites::UseFolder(AssetFolder() + "/sprites");
    state.ResumeTiming();
    Engine::Begin(false);
    Screen::Resize({540, 960});
    Scenes::Load("Intro");
    Engine::Frame(0);
    double slowest = 0;
    for (Clock::time_point last = Clock::now(); Scenes::Current() == "Intro";) {
      const Clock::time_point now = Clock::now();
      const double passed = std::chrono::duration<double>(now - last).count();
      slowest = std::max(slowest, passed);
      Engine::Frame(passed);
      Renderer::Draw(target);
      last = now;
      std::this_thread::sleep_until(now + frameTime);
    }
    state.counters["slowest_frame_ms"] = slowest * 1000;
  }
}
BENCHMARK(FromTheStartToTheHub)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(2);

}  // namespace
