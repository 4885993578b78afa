#include <benchmark/benchmark.h>

#include <array>

#include "engine/draw/Painter.h"
#include "engine/draw/SoftwareTarget.h"

namespace {

constexpr uint16_t quad[] = {0, 1, 2, 0, 2, 3};

// How the 300 sprites of a frame lie.
enum class Pose { AsDrawn, Scaled, Turned };

void Sprites300(Painter& painter, Pose pose) {
  const std::array names{"wolf", "button_green", "Gold", "cloud", "panel", "veldan#head"};
  painter.Push(Affine::Scale({0.5f, 0.5f}));
  painter.DrawSprite(*Sprites::Get("sky"), {0, 0, 1080, 1920});
  for (int i = 0; i < 300; ++i) {
    const Sprite& sprite = *Sprites::Get(names[i % names.size()]);
    const float zoom = pose == Pose::Scaled ? 0.8f : 1;
    painter.Push(Affine::Move({i * 197 % 1000 + 0.3f, i * 121 % 1800 + 0.3f}) *
                 Affine::Rotate(pose == Pose::Turned ? i * 7 : 0) * Affine::Scale({zoom, zoom}));
    const Vec2 size = sprite.Size();
    painter.DrawSprite(sprite, {-size.x / 2, -size.y / 2, size.x, size.y},
                       {1, 1, 1, i % 5 ? 1 : 0.5f});
    painter.Pop();
  }
  painter.Pop();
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

void Frame(benchmark::State& state, Pose pose) {
  SoftwareTarget target(540, 960);
  for (auto _ : state) {
    target.Begin({});
    Painter painter(target);
    Sprites300(painter, pose);
    Texts(painter);
    target.End();
    benchmark::DoNotOptimize(target.Pixels().data());
  }
}

BENCHMARK_CAPTURE(Frame, AsDrawn, Pose::AsDrawn)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Frame, Scaled, Pose::Scaled)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Frame, Turned, Pose::Turned)->Unit(benchmark::kMillisecond);

void OnlyTexts(benchmark::State& state) {
  SoftwareTarget target(540, 960);
  for (auto _ : state) {
    Painter painter(target);
    Texts(painter);
  }
}
BENCHMARK(OnlyTexts)->Unit(benchmark::kMillisecond);

}  // namespace
