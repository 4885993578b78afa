#include "engine/draw/SoftwareTarget.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <climits>
#include <cmath>

#include "engine/core/Helpers.h"
#include "engine/draw/PixelRow.h"

namespace {

// Corners meant to meet, but off by a rounding error, meet again on this grid.
constexpr float gridPerPixel = 256;
// Far beyond any picture, near enough to count in.
constexpr float farAway = 1e7f;

// The first pixel whose middle lies at or after the position. Whoever ends there leaves that pixel
// to whoever begins there, so that neighbours neither overlap nor leave a gap.
int FirstPixel(double position) {
  const double from = position - 0.5;
  const int whole = static_cast<int>(from);
  return whole + (from > whole);
}

float OnGrid(float value) {
  const float scaled = value * gridPerPixel;
  return static_cast<float>(static_cast<int64_t>(scaled + (scaled < 0 ? -0.5f : 0.5f))) /
         gridPerPixel;
}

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

// Something that changes evenly over a shape.
struct Slope {
  double atOrigin, perX, perY;
  double At(double x, double y) const { return atOrigin + perX * x + perY * y; }
};

// Turns three corners and their values into a slope.
class SlopeMaker {
 public:
  SlopeMaker(Vec2 a, Vec2 b, Vec2 c)
      : a(a),
        toB{static_cast<double>(b.x) - a.x, static_cast<double>(b.y) - a.y},
        toC{static_cast<double>(c.x) - a.x, static_cast<double>(c.y) - a.y},
        area(toB[0] * toC[1] - toC[0] * toB[1]) {}

  bool IsFlat() const { return std::abs(area) < 1e-4; }

  Slope Make(double atA, double atB, double atC) const {
    const double rise = atB - atA, run = atC - atA;
    const double perX = (rise * toC[1] - run * toB[1]) / area;
    const double perY = (run * toB[0] - rise * toC[0]) / area;
    return {atA - perX * a.x - perY * a.y, perX, perY};
  }

 private:
  Vec2 a;
  double toB[2], toC[2];
  double area;
};

// Bounded, as slivers have slopes beyond all measure.
int64_t Fixed(double value) { return static_cast<int64_t>(std::clamp(value, -1e9, 1e9) * 65536); }

// Rows are read at the last 128th of a texel passed; with this, at the nearest one.
constexpr int64_t halfPlace = 256;

// How the pixels of a shape look into its texture.
class View {
 public:
  View() = default;
  View(const Texture& texture, const DrawVertex& a, const DrawVertex& b, const DrawVertex& c,
       const SlopeMaker& slopes) {
    // Ground that has scrolled for hours must not lose its sharpness.
    const Vec2 start = texture.Repeats() ? Vec2{std::floor(a.uv.x), std::floor(a.uv.y)} : Vec2{};
    const auto make = [&](float Vec2::*axis, int size) {
      const auto texel = [&](const DrawVertex& corner) {
        return (static_cast<double>(corner.uv.*axis) - start.*axis) * size - 0.5;
      };
      return slopes.Make(texel(a), texel(b), texel(c));
    };
    u = make(&Vec2::x, texture.Width());
    v = make(&Vec2::y, texture.Height());
    path.stepX = Fixed(u.perX);
    path.stepY = Fixed(v.perX);
  }

  // Finds out whether, between these two pixels, texels and pixels are the same.
  void SettleIn(int left, int top, int right, int bottom) {
    const auto isWhole = [&](const Slope& slope, int x, int y) {
      const double texel = slope.At(x + 0.5, y + 0.5);
      return std::abs(texel - std::nearbyint(texel)) < 0.03;
    };
    const auto isNear = [](double a, double b) { return std::abs(a - b) < 1e-3; };
    path.isCopy = isNear(u.perX, 1) && isNear(v.perY, 1) && isNear(v.perX, 0) &&
                  isNear(u.perY, 0) && isWhole(u, left, top) && isWhole(v, left, top) &&
                  isWhole(u, right, bottom) && isWhole(v, right, bottom);
  }

  TexelPath From(int x, int y) const {
    TexelPath from = path;
    from.x = Fixed(u.At(x + 0.5, y + 0.5)) + halfPlace;
    from.y = Fixed(v.At(x + 0.5, y + 0.5)) + halfPlace;
    return from;
  }

 private:
  Slope u{}, v{};
  TexelPath path;
};

// Blue, green, red, alpha, from 0 to 255, with the alpha multiplied in.
std::array<float, 4> Channels(const Color& color) {
  const float alpha = std::clamp(color.a, 0.f, 1.f), full = alpha * 255;
  return {std::clamp(color.b, 0.f, 1.f) * full, std::clamp(color.g, 0.f, 1.f) * full,
          std::clamp(color.r, 0.f, 1.f) * full, full};
}

uint32_t Pack(const std::array<float, 4>& channels) {
  uint32_t pixel = 0;
  for (int i = 0; i < 4; ++i) pixel |= static_cast<uint32_t>(channels[i] + 0.5f) << (8 * i);
  return pixel;
}

}  // namespace

class SoftwareTarget::Shape {
 public:
  Shape(const TexturePtr& texture, std::span<const DrawVertex* const> corners, Blend blend,
        const PixelArea& clip)
      : texture(texture), blend(blend), cornerCount(corners.size()) {
    Vec2 low{farAway, farAway}, high{-farAway, -farAway};
    for (size_t i = 0; i < corners.size(); ++i) {
      const Vec2 place = corners[i]->position;
      // Also turns away what is not a number.
      if (!(std::abs(place.x) < farAway && std::abs(place.y) < farAway)) return;
      places[i] = {OnGrid(place.x), OnGrid(place.y)};
      low = {std::min(low.x, places[i].x), std::min(low.y, places[i].y)};
      high = {std::max(high.x, places[i].x), std::max(high.y, places[i].y)};
    }
    const PixelArea covered =
        PixelArea{FirstPixel(low.x), FirstPixel(low.y), FirstPixel(high.x), FirstPixel(high.y)}.Cut(
            clip);
    if (covered.IsEmpty()) return;

    const DrawVertex &a = *corners[0], &b = *corners[1], &c = *corners[2];
    const SlopeMaker slopes(a.position, b.position, c.position);
    if (slopes.IsFlat()) return;

    isPlain = std::all_of(corners.begin(), corners.end(),
                          [&](const DrawVertex* corner) { return corner->color == a.color; });
    tint = Pack(Channels(a.color));
    if (isPlain && tint == 0) return;
    area = covered;

    isBox = corners.size() == 4 && ((places[0].x == places[1].x && places[1].y == places[2].y) ||
                                    (places[0].y == places[1].y && places[1].x == places[2].x));

    // A texture of one pixel is a plain colour.
    isSolid = isPlain && texture->Width() == 1 && texture->Height() == 1;
    if (isSolid) {
      TintRow(texture->Pixels().data(), &solid, 1, tint);
      return;
    }
    view = View(*texture, a, b, c, slopes);
    view.SettleIn(area.left, area.top, area.right - 1, area.bottom - 1);
    if (isPlain) return;
    const auto atA = Channels(a.color), atB = Channels(b.color), atC = Channels(c.color);
    for (int i = 0; i < 4; ++i) colors[i] = slopes.Make(atA[i], atB[i], atC[i]);
  }

  // The pixels that it may touch; none where there is nothing to draw.
  const PixelArea& Area() const { return area; }

  // Its part of some rows, of which the first is given. The buffer holds a whole one.
  void Draw(int top, int bottom, uint32_t* pixels, int width, uint32_t* buffer) const {
    for (int y = std::max(top, area.top); y < std::min(bottom, area.bottom); ++y) {
      const Span span = isBox ? Span{area.left, area.right} : Cross(y);
      const int count = span.right - span.left;
      if (count > 0)
        DrawRow(span.left, y, pixels + static_cast<size_t>(y - top) * width + span.left, count,
                buffer);
    }
  }

 private:
  struct Span {
    int left, right;
  };

  void DrawRow(int left, int y, uint32_t* to, int count, uint32_t* buffer) const {
    if (isSolid) return FillRow(solid, to, count, blend);
    const uint32_t* texels = ReadRow(*texture, view.From(left, y), buffer, count);
    if (!isPlain) {
      ColorPath tints;
      for (int i = 0; i < 4; ++i) {
        tints.first[i] = Fixed(colors[i].At(left + 0.5, y + 0.5) + 0.5);
        tints.step[i] = Fixed(colors[i].perX);
      }
      TintRow(texels, buffer, count, tints);
      texels = buffer;
    } else if (tint != 0xffffffff) {
      TintRow(texels, buffer, count, tint);
      texels = buffer;
    }
    BlendRow(texels, to, count, blend);
  }

  // Every row of a shape without dents is crossed by two of its edges. An edge gives the same
  // crossings whichever of its two neighbours asks.
  Span Cross(int y) const {
    Span span{INT_MAX, INT_MIN};
    for (size_t i = 0; i < cornerCount; ++i) {
      Vec2 upper = places[i], lower = places[i + 1 < cornerCount ? i + 1 : 0];
      if (upper.y > lower.y) std::swap(upper, lower);
      if (y < FirstPixel(upper.y) || y >= FirstPixel(lower.y)) continue;
      const double perRow =
          (static_cast<double>(lower.x) - upper.x) / (static_cast<double>(lower.y) - upper.y);
      const int x = FirstPixel(upper.x + (y + 0.5 - upper.y) * perRow);
      span = {std::min(span.left, x), std::max(span.right, x)};
    }
    return {std::max(span.left, area.left), std::min(span.right, area.right)};
  }

  TexturePtr texture;
  Blend blend;
  PixelArea area;
  std::array<Vec2, 4> places;
  size_t cornerCount;
  // One colour for all of it; upright; nothing but a colour.
  bool isPlain = true, isBox = false, isSolid = false;
  uint32_t tint = 0, solid = 0;
  View view;
  std::array<Slope, 4> colors{};
};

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
  std::fill(pixels.begin(), pixels.end(), Pack(Channels(clear)));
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
  Lay(LayerStep::Kind::LayOver, CloseLayer(), Pack(Channels({1, 1, 1, alpha})));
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
