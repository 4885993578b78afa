/*
 * Times one frame of movement, for tweens and for skeletons. Each benchmark builds its scene
 * objects before the timed loop, so that the cost of creating them stays out of the result. Inside
 * the loop the clock goes on by a fixed sixtieth of a second, and then just the one system under
 * test runs, not a whole engine frame.
 */
#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/Tween.h"

namespace {

constexpr double frame = 1.0 / 60;

// A frame with 500 tweens under way.
void RunningTweens(benchmark::State& state) {
  for (int i = 0; i < 500; ++i) {
    SceneObject& coin = SceneObject::Create("coin");
    Tween::MoveLocal(coin, {100, 200}, 1).Ease(Ease::OutCubic).BackAndForth();
  }
  for (auto _ : state) {
    Time::Advance(frame);
    Tween::Run();
  }
  Engine::End();
}
BENCHMARK(RunningTweens)->Unit(benchmark::kMicrosecond);

// 500 tweens begin and end in one frame, as when a screen full of icons opens.
void BeginningTweens(benchmark::State& state) {
  std::vector<SceneObject*> icons;
  for (int i = 0; i < 500; ++i) icons.push_back(&SceneObject::Create("icon"));
  for (auto _ : state) {
    for (SceneObject* icon : icons) Tween::Scale(icon, 1, 0.2);
    Time::Advance(frame);
    Tween::Run();
  }
  Engine::End();
}
BENCHMARK(BeginningTweens)->Unit(benchmark::kMicrosecond);

// A frame with 50 walking figures, without drawing them.
void PosedSkeletons(benchmark::State& state) {
  std::vector<Ref<Skeleton>> figures;
  for (int i = 0; i < 50; ++i) {
    Skeleton& figure = SceneObject::Create("figure").Add<Skeleton>();
    figure.Initialize(SkeletonData::Load(i % 2 ? "wolf" : "veldan"));
    // Spreads the figures over the animation, from 0 for the first to 0.49 for the last, so that
    // they are not all posed at the same moment of it.
    figure.SetAnimation(0, "Move", true).time = i * 0.01;
    figures.push_back(&figure);
  }
  for (auto _ : state) {
    Time::Advance(frame);
    Skeleton::Run();
    for (const Ref<Skeleton>& figure : figures)
      benchmark::DoNotOptimize(figure->BoneTransform("head"));
  }
  Engine::End();
}
BENCHMARK(PosedSkeletons)->Unit(benchmark::kMicrosecond);

}  // namespace
