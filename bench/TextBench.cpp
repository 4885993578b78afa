/*
 * Times drawing 60 labels in software while 0, 1 or 60 of them get a new text in each frame, which
 * sets the cost of changed labels apart from that of unchanged ones.
 */
#include <benchmark/benchmark.h>

#include <string>
#include <vector>

#include "engine/Engine.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SoftwareTarget.h"
#include "engine/text/Text.h"

namespace {

// A full screen of labels, outlined as most are, of which some change in every frame.
void Labels(benchmark::State& state) {
  std::vector<Text*> labels;
  for (int index = 0; index < 60; ++index) {
    Text& label = SceneObject::Create("Label").Add<Text>();
    label.outlineWidth = 3;
    label.SetText("골드 1234567 G");
    labels.push_back(&label);
  }
  SoftwareTarget target(540, 960);
  int number = 1000000;
  for (auto _ : state) {
    for (int index = 0; index < state.range(0); ++index)
      labels[index]->SetText("골드 " + std::to_string(number++) + " G");
    target.Begin({0, 0, 0, 1});
    Painter painter(target);
    for (size_t index = 0; index < labels.size(); ++index) {
      // Three columns and twenty rows: the last label, 59, moves to 880, 1770, which the scale
      // halves to 440, 885, within the target of 540 by 960.
      painter.Push(Affine::Scale({0.5f, 0.5f}) *
                   Affine::Move({index % 3 * 350 + 180.f, index / 3 * 90 + 60.f}));
      labels[index]->Draw(painter);
      painter.Pop();
    }
    target.End();
  }
  Engine::End();
}
BENCHMARK(Labels)
    ->Name("Text/Labels/changing")
    ->Arg(0)
    ->Arg(1)
    ->Arg(60)
    ->Unit(benchmark::kMicrosecond);

}  // namespace
