/*
 * Gathers the shapes and layer steps of a picture and puts off the drawing until End, or until
 * somebody reads the pixels. DrawWaiting then has Count describe everything to the tiles, which
 * answer with the strips that changed, and one or more Brushes replay the lists for those strips.
 * Shapes and steps are kept in two lists; a step's count of the shapes before it is what puts them
 * back into one order. Layers must be closed before anything is drawn.
 */
#include "engine/draw/SoftwareTarget.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <cmath>

#include "engine/core/Helpers.h"
#include "engine/draw/PixelRow.h"

namespace {

bool IsNear(float a, float b, float tolerance) { return std::abs(a - b) <= tolerance; }

// Where a + c equals b + d for places, texture coordinates and colours alike, all of them change
// evenly across both triangles, so one shape of four corners can stand for the two.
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
  // Looks for the corner that the second triangle lacks; its two neighbours must then be the
  // shared diagonal. For 0 1 2 and 0 2 3 that is 1, with 0 before and 2 after, and the second adds
  // 3, which gives 0 1 2 3. Two triangles with the same three corners fall through to the end and
  // are not joined.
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
class SoftwareTarget::Brush {
 public:
  explicit Brush(SoftwareTarget& target) : target(target), width(target.width), buffer(width) {}

  // Replays the lists for one strip. A first of 0 means starting from the ground colour; a first
  // of n means that shape n - 1 hides what came before, so drawing starts with that shape and goes
  // on with the steps that follow it.
  void Draw(const PictureTiles::Strip& strip) {
    piece = strip.area;
    depth = 0;
    if (strip.first == 0)
      for (int y = piece.top; y < piece.bottom; ++y)
        std::fill_n(Row(0, y) + piece.left, piece.Width(), target.ground);
    // Every layer that was begun before a shape that hides it has ended before it, too.
    auto step = std::ranges::lower_bound(target.layers, strip.first, {}, &LayerStep::after);
    const auto takeSteps = [&](size_t drawn) {
      for (; step != target.layers.end() && step->after == drawn; ++step) Take(*step);
    };
    for (size_t i = strip.first > 0 ? strip.first - 1 : 0; i < target.shapes.size(); ++i) {
      takeSteps(i);
      target.shapes[i].Draw(piece, Row(depth, piece.top), width, buffer.data());
    }
    takeSteps(target.shapes.size());
  }

 private:
  // Of the picture, or of a layer over it.
  uint32_t* Row(size_t layer, int y) {
    // A sheet holds the rows of the current strip alone, so y counts from its top there, but from
    // the picture's top in layer 0.
    return layer == 0 ? target.pixels.data() + static_cast<size_t>(y) * width
                      : sheets[layer - 1].data() + static_cast<size_t>(y - piece.top) * width;
  }

  void Take(const LayerStep& step) {
    const PixelArea area = step.area.Cut(piece);
    const int count = area.Width();
    if (step.kind == LayerStep::Kind::Open) {
      // The depth changes even where the layer misses this strip, as the steps after it count on
      // that. Sheets stay for the Brush's later strips, which is why the area is cleared before
      // use.
      if (++depth > sheets.size())
        sheets.emplace_back(static_cast<size_t>(width) * PictureTiles::height);
      for (int y = area.top; y < area.bottom && count > 0; ++y)
        std::fill_n(Row(depth, y) + area.left, count, 0);
      return;
    }
    // A cut-out ends two layers at once, the mask on top and the content under it. From depth 2,
    // mask is 2, layer is 1 and the result goes to 0. Laying over ends one: from depth 1, layer is
    // 1 and the result goes to 0 as well.
    const size_t mask = depth;
    if (step.kind == LayerStep::Kind::CutOut) --depth;
    const size_t layer = depth--;
    for (int y = area.top; y < area.bottom && count > 0; ++y) {
      uint32_t* row = Row(layer, y) + area.left;
      if (step.kind == LayerStep::Kind::CutOut)
        MaskRow(Row(mask, y) + area.left, row, count);
      else
        TintRow(row, row, count, step.strength);
      BlendRow(row, Row(depth, y) + area.left, count, Blend::Normal);
    }
  }

  SoftwareTarget& target;
  int width;
  PixelArea piece;
  size_t depth = 0;
  std::vector<std::vector<uint32_t>> sheets;
  std::vector<uint32_t> buffer;
};

SoftwareTarget::SoftwareTarget(int width, int height) { Resize(width, height); }
SoftwareTarget::~SoftwareTarget() = default;

void SoftwareTarget::Resize(int newWidth, int newHeight) {
  // A picture has at least one pixel, even for a size of zero or less.
  width = std::max(1, newWidth);
  height = std::max(1, newHeight);
  pixels.resize(static_cast<size_t>(width) * height);
  tiles.Resize(width, height);
  Begin({0, 0, 0, 0});
}

void SoftwareTarget::Begin(Color clear) {
  shapes.clear();
  layers.clear();
  open.clear();
  clip = {0, 0, width, height};
  ground = ToPixel(clear);
  isWaiting = true;
}

// Holds for the shapes added from now on, as Add hands the clip to each of them. Cutting it to the
// picture keeps it within the pixels there are.
void SoftwareTarget::SetClip(int x, int y, int clipWidth, int clipHeight) {
  clip = PixelArea{x, y, x + clipWidth, y + clipHeight}.Cut({0, 0, width, height});
}

void SoftwareTarget::Triangles(const TexturePtr& texture, std::span<const DrawVertex> vertices,
                               std::span<const uint16_t> indices, Blend blend) {
  for (size_t i = 0; i + 3 <= indices.size(); i += 3) {
    std::array<const DrawVertex*, 4> corners;
    if (i + 6 <= indices.size() && JoinTriangles(vertices, &indices[i], corners)) {
      Add(texture, corners, blend);
      // The loop adds the other three, so a joined pair moves on by six indices.
      i += 3;
    } else {
      corners = {&vertices[indices[i]], &vertices[indices[i + 1]], &vertices[indices[i + 2]]};
      Add(texture, std::span(corners).first(3), blend);
    }
  }
}

void SoftwareTarget::Add(const TexturePtr& texture, std::span<const DrawVertex* const> corners,
                         Blend blend) {
  // The shape is built in its place to learn its area. One that covers nothing is taken out again
  // before a step can count it. Otherwise the innermost open layer grows to take it in.
  const PixelArea area = shapes.emplace_back(texture, corners, blend, clip).Area();
  if (area.IsEmpty()) return shapes.pop_back();
  if (!open.empty()) layers[open.back()].area = layers[open.back()].area.Around(area);
  isWaiting = true;
}

void SoftwareTarget::PushLayer() {
  // Keeps the step's place in the list, not its address, which would change when the list grows.
  // The step's area starts out empty and grows while the layer is open.
  open.push_back(layers.size());
  layers.push_back({LayerStep::Kind::Open, shapes.size(), {}});
  isWaiting = true;
}

// Needs an open layer; both PopLayer methods check that first.
PixelArea SoftwareTarget::CloseLayer() {
  const PixelArea drawn = layers[open.back()].area;
  open.pop_back();
  return drawn;
}

// The layer must be closed by now, so that the back of open is the one below it, which grows by
// what is laid on it. The clip that counts is the one at the time of closing.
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
  // The mask is drawn into a second layer over the content. There is no step of its own for the
  // end of the content, since CutOut ends both. Nothing can be left outside the area that the two
  // have in common.
  PushLayer();
  Triangles(shape, vertices, indices, Blend::Normal);
  Lay(LayerStep::Kind::CutOut, drawn.Cut(CloseLayer()));
}

void SoftwareTarget::Count() {
  tiles.Begin(ground);
  size_t depth = 0;
  auto step = layers.begin();
  const auto takeSteps = [&](size_t drawn) {
    for (; step != layers.end() && step->after == drawn; ++step) {
      // With the strength and the area in the print, a layer that merely fades or has another
      // extent counts as a change too.
      const uint64_t print = Mix(static_cast<uint64_t>(step->kind), step->strength);
      tiles.Add(step->area, Mix(print, step->area));
      if (step->kind == LayerStep::Kind::Open)
        ++depth;
      else
        depth -= step->kind == LayerStep::Kind::CutOut ? 2 : 1;
    }
  };
  for (size_t i = 0; i < shapes.size(); ++i) {
    takeSteps(i);
    // An opaque shape inside a layer may still end up faint or cut, so it counts as hiding others
    // at depth 0 alone. The number is one more than its place, which leaves 0 for none: shape 4
    // gives 5, and Brush::Draw takes the one off again.
    tiles.Add(shapes[i].Area(), shapes[i].Print(), depth == 0 && shapes[i].IsOpaque() ? i + 1 : 0);
  }
  takeSteps(shapes.size());
}

void SoftwareTarget::DrawWaiting() {
  constexpr int mostHelpers = 3;
  // Fewer are drawn before a helper has come.
  constexpr int pixelsForHelp = 50'000;
  // An open layer is not to be seen before it is whole.
  if (!isWaiting || !open.empty()) return;
  isWaiting = false;
  Count();
  const std::vector<PictureTiles::Strip>& strips = tiles.FindChanged();
  int waitingPixels = 0;
  for (const PictureTiles::Strip& strip : strips)
    waitingPixels += strip.area.Width() * strip.area.Height();

  // The counter gives each strip to one thread, and a thread stops at the first number past the
  // end. Each makes its own Brush, so sheets and depth are not shared.
  std::atomic<size_t> next = 0;
  const auto draw = [&] {
    Brush brush(*this);
    for (size_t i; (i = next.fetch_add(1)) < strips.size();) brush.Draw(strips[i]);
  };
  if (waitingPixels >= pixelsForHelp)
    Helpers::Share(mostHelpers, draw);
  else
    draw();
}

void SoftwareTarget::End() {
  // Whoever failed while drawing may have left some open.
  while (!open.empty()) PopLayer(1);
  // Must come after the loop, as nothing is drawn while a layer is open.
  DrawWaiting();
}

// While a layer is open this gives the pixels as they were last drawn.
TexturePtr SoftwareTarget::Read() {
  DrawWaiting();
  return std::make_shared<const Texture>(width, height, pixels);
}
