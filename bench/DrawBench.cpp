/*
 * Measures the drawing of a whole frame into a target in memory: one background, 300 sprites and
 * 60 short texts, with the sprites in three variants. A last benchmark hands over the texts alone,
 * to show their share. All places follow from the counters, so each round draws the same.
 */
#include <benchmark/benchmark.h>

#include <array>

#include "engine/draw/Painter.h"
#include "engine/draw/SoftwareTarget.h"

namespace {

// Two triangles that share the diagonal from corner 0 to corner 2.
constexpr uint16_t quad[] = {0, 1, 2, 0, 2, 3};

// What a frame of 300 sprites is made of: screens full of panels and icons, the same while they are
// growing, or a crowd of figures whose limbs lie askew.
enum class Crowd { Screen, Growing, Figures };

void Sprites300(Painter& painter, Crowd crowd) {
  const bool areFigures = crowd == Crowd::Figures;
  const std::array screen{"wolf", "button_green", "Gold", "cloud", "panel", "veldan"};
  const std::array figure{"wolf#head", "wolf#body",      "wolf#tail",
                          "wolf#jaw",  "wolf#upper_leg", "wolf#lower_leg"};
  const float zoom = crowd == Crowd::Growing ? 0.8f : 1;
  // Places below are for a screen of 1080 by 1920; halved, they fit the target of 540 by 960.
  painter.Push(Affine::Scale({0.5f, 0.5f}));
  painter.DrawSprite(*Sprites::Get("sky"), {0, 0, 1080, 1920});
  for (int i = 0; i < 300; ++i) {
    const Sprite& sprite = *Sprites::Get(areFigures ? figure[i % 6] : screen[i % 6]);
    // Sprite 10 lands at 970.3 and 1210.3. Only figures turn, by 7 more for each sprite, and only
    // the growing ones shrink to 0.8.
    painter.Push(Affine::Move({i * 197 % 1000 + 0.3f, i * 121 % 1800 + 0.3f}) *
                 Affine::Rotate(areFigures ? i * 7 : 0) * Affine::Scale({zoom, zoom}));
    const Vec2 size = sprite.Size();
    // The middle of the sprite lies on the origin, so it turns and scales about its centre. Every
    // fifth one is half transparent.
    painter.DrawSprite(sprite, {-size.x / 2, -size.y / 2, size.x, size.y},
                       {1, 1, 1, i % 5 ? 1 : 0.5f});
    painter.Pop();
  }
  painter.Pop();
}

// All texts share one page, made at the first call, but each goes to the painter in a call of its
// own.
void Texts(Painter& painter) {
  static const auto page =
      std::make_shared<const Texture>(256, 256, std::vector<uint32_t>(256 * 256, 0x80808080));
  for (int text = 0; text < 60; ++text) {
    std::vector<DrawVertex> corners;
    std::vector<uint16_t> indices;
    for (int glyph = 0; glyph < 10; ++glyph) {
      const float x = text * 31 % 400 + glyph * 12.f, y = text * 16;
      // Four corners belong to each glyph, so glyph 2 adds 8, 9, 10, 8, 10, 11.
      for (const uint16_t corner : quad) indices.push_back(glyph * 4 + corner);
      for (const Vec2 at : {Vec2{0, 0}, Vec2{12, 0}, Vec2{12, 18}, Vec2{0, 18}})
        corners.push_back({{x + at.x, y + at.y},
                           {(glyph * 16 + at.x) / 256, (32 - at.y) / 256},
                           {1, 0.9f, 0.5f, 1}});
    }
    painter.DrawTriangles(page, corners, indices);
  }
}

void Frame(benchmark::State& state, Crowd crowd) {
  SoftwareTarget target(540, 960);
  for (auto _ : state) {
    // Else nothing but the first would be drawn.
    target.Resize(540, 960);
    target.Begin({});
    Painter painter(target);
    Sprites300(painter, crowd);
    Texts(painter);
    target.End();
    benchmark::DoNotOptimize(target.Pixels().data());
  }
}

BENCHMARK_CAPTURE(Frame, Screen, Crowd::Screen)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Frame, Growing, Crowd::Growing)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Frame, Figures, Crowd::Figures)->Unit(benchmark::kMillisecond);

// The target's Begin and End are left out, so this counts making the corners and giving them to
// the painter.
void OnlyTexts(benchmark::State& state) {
  SoftwareTarget target(540, 960);
  for (auto _ : state) {
    Painter painter(target);
    Texts(painter);
  }
}
BENCHMARK(OnlyTexts)->Unit(benchmark::kMillisecond);

}  // namespace
