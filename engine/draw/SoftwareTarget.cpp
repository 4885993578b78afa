#include "engine/draw/SoftwareTarget.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>

#include "engine/core/Helpers.h"
#include "engine/draw/PixelRow.h"

namespace {

bool IsNear(float a, float b, float tolerance) { return std::abs(a - b) <= tolerance; }

bool IsEven(const DrawVertex& a, const DrawVertex& b, const DrawVertex& c, const DrawVertex& d) {
  const Vec2 places = a.position + c.position - b.position - d.position;
  const Vec2 uvs = a.uv + c.uv - b.uv - d.uv;
  if (!IsNear(places.x, 0, 0.01f) || !IsNear(places.y, 0, 0.01f) || !IsNear(uvs.x, 0, 1e-4f) ||
      !IsNear(uvs.y, 0, 1e-4f))
    return false;
  if (a.color == b.color && a.color == c.color && a.color == d.color) return true;
  const auto channels = {&Color::r, &Color::g, &Color::b, &Color::a};
  return std::all_of(channels.begin(), channels.end(), [&](float Color::*channel) {
    return IsNear(a.color.*channel + c.color.*channel, b.color.*channel + d.color.*channel, 1e-3f);
  });
}

// The corners of two triangles that make up one parallelogram, in order around it. None where they
// do not.
bool JoinTriangles(std::span<const DrawVertex> vertices, const uint16_t* six,
                   std::array<const DrawVertex*, 4>& corners) {
  const uint16_t* first = six;
  const uint16_t* second = six + 3;
  const auto isShared = [&](uint16_t index) {
    return index == second[0] || index == second[1] || index == second[2];
  };
  for (int i = 0; i < 3; ++i) {
    if (isShared(first[i])) continue;
    const uint16_t before = first[(i + 2) % 3], after = first[(i + 1) % 3];
    if (!isShared(before) || !isShared(after) || before == after) return false;
    for (int j = 0; j < 3; ++j)
      if (second[j] != before && second[j] != after) {
        corners = {&vertices[before], &vertices[first[i]], &vertices[after], &vertices[second[j]]};
        return IsEven(*corners[0], *corners[1], *corners[2], *corners[3]);
      }
    return false;
  }
  return false;
}

}  // namespace

// Each thread has its own. Layers need no more memory than these rows take.
class SoftwareTarget::Band {
 public:
  static constexpr int height = 32;

  explicit Band(SoftwareTarget& target) : target(target), width(target.width), buffer(width) {}

  void Draw(int from) {
    top = from;
    bottom = std::min(top + height, target.height);
    depth = 0;
    auto step = target.layers.begin();
    const auto takeSteps = [&](size_t drawn) {
      for (; step != target.layers.end() && step->after == drawn; ++step) Take(*step);
    };
    for (size_t i = 0; i < target.shapes.size(); ++i) {
      takeSteps(i);
      target.shapes[i].Draw(top, bottom, Pixels(depth), width, buffer.data());
    }
    takeSteps(target.shapes.size());
  }

 private:
  // From the first of the rows on: of the picture, or of a layer over it.
  uint32_t* Pixels(size_t layer) {
    return layer == 0 ? target.pixels.data() + static_cast<size_t>(top) * width
                      : sheets[layer - 1].data();
  }

  void Take(const LayerStep& step) {
    const int count = step.area.right - step.area.left;
    const auto eachRow = [&](auto&& visit) {
      for (int y = std::max(top, step.area.top); y < std::min(bottom, step.area.bottom); ++y)
        visit(static_cast<size_t>(y - top) * width + step.area.left);
    };
    if (step.kind == LayerStep::Kind::Open) {
      if (++depth > sheets.size()) sheets.emplace_back(static_cast<size_t>(width) * height);
      return eachRow([&](size_t row) { std::fill_n(Pixels(depth) + row, count, 0); });
    }
    const bool isCut = step.kind == LayerStep::Kind::CutOut;
    const uint32_t* mask = Pixels(depth);
    if (isCut) --depth;
    uint32_t* layer = Pixels(depth--);
    uint32_t* below = Pixels(depth);
    eachRow([&](size_t row) {
      if (isCut)
        MaskRow(mask + row, layer + row, count);
      else
        TintRow(layer + row, layer + row, count, step.strength);
      BlendRow(layer + row, below + row, count, Blend::Normal);
    });
  }

  SoftwareTarget& target;
  int width;
  int top = 0, bottom = 0;
  size_t depth = 0;
  std::vector<std::vector<uint32_t>> sheets;
  std::vector<uint32_t> buffer;
};

SoftwareTarget::SoftwareTarget(int width, int height) { Resize(width, height); }
SoftwareTarget::~SoftwareTarget() = default;

void SoftwareTarget::Resize(int newWidth, int newHeight) {
  width = std::max(1, newWidth);
  height = std::max(1, newHeight);
  pixels.resize(static_cast<size_t>(width) * height);
  Begin({0, 0, 0, 0});
}

void SoftwareTarget::Begin(Color clear) {
  shapes.clear();
  layers.clear();
  open.clear();
  waitingPixels = 0;
  clip = {0, 0, width, height};
  std::fill(pixels.begin(), pixels.end(), ToPixel(clear));
}

void SoftwareTarget::SetClip(int x, int y, int clipWidth, int clipHeight) {
  clip = PixelArea{x, y, x + clipWidth, y + clipHeight}.Cut({0, 0, width, height});
}

void SoftwareTarget::Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                               std::span<const uint16_t> indices, Blend blend) {
  for (size_t i = 0; i + 3 <= indices.size(); i += 3) {
    std::array<const DrawVertex*, 4> corners;
    if (i + 6 <= indices.size() && JoinTriangles(vertices, &indices[i], corners)) {
      Add(texture, corners, blend);
      i += 3;
    } else {
      corners = {&vertices[indices[i]], &vertices[indices[i + 1]], &vertices[indices[i + 2]]};
      Add(texture, std::span(corners).first(3), blend);
    }
  }
}

void SoftwareTarget::Add(const TexturePtr& texture, std::span<const DrawVertex* const> corners,
                         Blend blend) {
  const PixelArea area = shapes.emplace_back(texture, corners, blend, clip).Area();
  if (area.IsEmpty()) return shapes.pop_back();
  if (!open.empty()) layers[open.back()].area = layers[open.back()].area.Around(area);
  waitingPixels += static_cast<int64_t>(area.right - area.left) * (area.bottom - area.top);
}

void SoftwareTarget::PushLayer() {
  open.push_back(layers.size());
  layers.push_back({LayerStep::Kind::Open, shapes.size(), {}});
}

PixelArea SoftwareTarget::CloseLayer() {
  const PixelArea drawn = layers[open.back()].area;
  open.pop_back();
  return drawn;
}

void SoftwareTarget::Lay(LayerStep::Kind kind, const PixelArea& drawn, uint32_t strength) {
  const PixelArea area = drawn.Cut(clip);
  layers.push_back({kind, shapes.size(), area, strength});
  if (!open.empty() && !area.IsEmpty())
    layers[open.back()].area = layers[open.back()].area.Around(area);
}

void SoftwareTarget::PopLayer(float alpha) {
  if (open.empty()) return;
  Lay(LayerStep::Kind::LayOver, CloseLayer(), ToPixel({1, 1, 1, alpha}));
}

void SoftwareTarget::PopLayer(const TexturePtr& shape, std::span<const DrawVertex> vertices,
                              std::span<const uint16_t> indices) {
  if (open.empty()) return;
  const PixelArea drawn = CloseLayer();
  PushLayer();
  Triangles(shape, vertices, indices, Blend::Normal);
  Lay(LayerStep::Kind::CutOut, drawn.Cut(CloseLayer()));
}

void SoftwareTarget::DrawWaiting() {
  constexpr int mostHelpers = 3;
  // Fewer are drawn before a helper has come.
  constexpr int64_t pixelsForHelp = 50'000;
  // An open layer is not to be seen before it is whole.
  if (shapes.empty() || !open.empty()) return;

  std::atomic<int> next = 0;
  const auto draw = [&] {
    Band band(*this);
    for (int top; (top = next.fetch_add(Band::height)) < height;) band.Draw(top);
  };
  if (waitingPixels >= pixelsForHelp)
    Helpers::Share(mostHelpers, draw);
  else
    draw();
  shapes.clear();
  layers.clear();
  waitingPixels = 0;
}

void SoftwareTarget::End() {
  // Whoever failed while drawing may have left some open.
  while (!open.empty()) PopLayer(1);
  DrawWaiting();
}

TexturePtr SoftwareTarget::Read() {
  DrawWaiting();
  return std::make_shared<const Texture>(width, height, pixels);
}
