#include <benchmark/benchmark.h>

#include <array>

#include "engine/draw/Painter.h"
#include "engine/draw/SoftwareTarget.h"

namespace {

constexpr uint16_t quad[] = {0, 1, 2, 0, 2, 3};

// Crowds and texts as a busy battle under an open popup has them. The sprites are a fifth of the
// screen wide, so that each pixel is drawn some ten times.
void Scene(Painter& painter, bool isTurned) {
  const std::array names{"wolf", "button_green", "Gold", "trees", "panel", "veldan#head"};
  painter.DrawSprite(*Sprites::Get("sky"), {0, 0, 540, 960});
  for (int i = 0; i < 300; ++i) {
    const Sprite& sprite = *Sprites::Get(names[i % names.size()]);
    const float x = i * 97 % 500 + 0.3f * (i % 4), y = i * 61 % 900;
    painter.Push(Affine::Move({x, y}) * Affine::Rotate(isTurned ? i * 7 : 0));
    painter.DrawSprite(sprite, {-50, -30, 100, 60}, {1, 1, 1, i % 5 ? 1 : 0.5f});
    painter.Pop();
  }
}

void Texts(Painter& painter) {
  static const auto page =
      std::make_shared<const Texture>(256, 256, std::vector<uint32_t>(256 * 256, 0x80808080));
  for (int text = 0; text < 60; ++text) {
    std::vector<DrawVertex> corners;
    std::vector<uint16_t> indices;
    for (int glyph = 0; glyph < 10; ++glyph) {
      const float x = text * 31 % 400 + glyph * 12.f, y = text * 16;
      for (const uint16_t corner : quad) indices.push_back(glyph * 4 + corner);
      for (const Vec2 at : {Vec2{0, 0}, Vec2{12, 0}, Vec2{12, 18}, Vec2{0, 18}})
        corners.push_back({{x + at.x, y + at.y},
                           {(glyph * 16 + at.x) / 256, (32 - at.y) / 256},
                           {1, 0.9f, 0.5f, 1}});
    }
    painter.DrawTriangles(page, corners, indices);
  }
}

void Frame(benchmark::State& state, bool isTurned) {
  SoftwareTarget target(540, 960);
  for (auto _ : state) {
    target.Begin({});
    Painter painter(target);
    Scene(painter, isTurned);
    Texts(painter);
    target.End();
    benchmark::DoNotOptimize(target.Pixels().data());
  }
}

BENCHMARK_CAPTURE(Frame, Upright, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Frame, Turned, true)->Unit(benchmark::kMillisecond);

void OnlyTexts(benchmark::State& state) {
  SoftwareTarget target(540, 960);
  for (auto _ : state) {
    Painter painter(target);
    Texts(painter);
  }
}
BENCHMARK(OnlyTexts)->Unit(benchmark::kMillisecond);

}  // namespace
