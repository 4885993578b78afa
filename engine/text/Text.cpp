#include "engine/text/Text.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <unordered_set>
#include <vector>

#include "engine/content/ContentType.h"
#include "engine/draw/Painter.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/MarkedText.h"
#include "engine/text/TextLayout.h"

COMPONENT(Text)

namespace {

Text::Translator translator;

std::unordered_set<Text*>& TextsWithKeys() {
  static std::unordered_set<Text*> texts;
  return texts;
}

// Larger letters are drawn from these, enlarged.
constexpr float mostPixels = 240;
constexpr float leastPixels = 4;

// So long must a text keep its scale to get letters drawn for just that one. Until then those for
// its usual size do: a popup that grows open must not draw its letters anew in each frame.
constexpr int framesAtRest = 15;

constexpr size_t mostQuadsAtOnce = 16384;

// Two triangles for every four corners.
std::span<const uint16_t> QuadIndices(size_t quads) {
  static const std::vector<uint16_t> indices = [] {
    std::vector<uint16_t> all;
    all.reserve(mostQuadsAtOnce * 6);
    for (size_t quad = 0; quad < mostQuadsAtOnce; ++quad)
      for (const int corner : {0, 1, 2, 0, 2, 3})
        all.push_back(static_cast<uint16_t>(quad * 4 + corner));
    return all;
  }();
  return {indices.data(), quads * 6};
}

}  // namespace

bool FromText(std::string_view text, TextGradient& gradient) {
  text = Trim(text);
  const size_t gap = text.find_first_of(" ,");
  TextGradient parsed;
  if (gap == text.npos || !FromText(text.substr(0, gap), parsed.top)) return false;
  if (!FromText(text.substr(text.find_first_not_of(" ,", gap)), parsed.bottom)) return false;
  gradient = parsed;
  return true;
}

struct Text::Picture {
  struct Quad {
    // Rims lie below all letters, so that no rim covers its neighbour.
    bool isLetter;
    uint16_t page;
    std::array<DrawVertex, 4> corners;
  };
  struct Batch {
    TexturePtr texture;
    size_t first;
    size_t quads;
  };
  struct Inset {
    SpritePtr sprite;
    Rect area;
  };

  bool IsFor(const Text& text, const Rect& wantedPlace, float wantedPixels) const {
    return !isStale && edition == GlyphAtlas::Edition() && pixelsPerUnit == wantedPixels &&
           place == wantedPlace && color == text.color && style == text;
  }

  // How many pixels a unit takes just now, and how many when nothing animates it.
  float Resolution(const Affine& transform, const SceneObject& object);

  bool isStale = true;
  int edition = 0;
  float pixelsPerUnit = 0;
  Rect place;
  Color color;
  TextStyle style;

  // In pixels from the object's position, y up.
  std::vector<DrawVertex> vertices;
  std::vector<Batch> batches;
  // In canvas units.
  std::vector<Inset> insets;

  Affine lastTransform;
  float lastScale = 0;
  int frames = 0;
};

Text::Text() : picture(std::make_unique<Picture>()) {}
Text::~Text() = default;

void Text::OnCreate() {
  if (key.empty()) return;
  TextsWithKeys().insert(this);
  Translate();
}

void Text::OnDestroy() { TextsWithKeys().erase(this); }

// --- What it says ---

void Text::SetText(std::string value) {
  if (!key.empty()) SetKey({});
  Show(std::move(value));
}

void Text::SetKey(std::string value) {
  key = std::move(value);
  if (key.empty()) {
    TextsWithKeys().erase(this);
  } else {
    TextsWithKeys().insert(this);
    Translate();
  }
}

void Text::Translate() {
  if (!translator) return;
  if (std::optional<std::string> translated = translator(key)) Show(std::move(*translated));
}

void Text::Show(std::string value) {
  if (value == text) return;
  text = std::move(value);
  marked = nullptr;
  picture->isStale = true;
  // A number that changes but stays as wide leaves the layout around it alone.
  if (!answer) return;
  const Answer before = *answer;
  if (WantedSize(before.width) == before.size) return;
  answer.reset();
  if (box) box->Changed();
}

void Text::SetTranslator(Translator value) {
  translator = std::move(value);
  RetranslateAll();
}

void Text::RetranslateAll() {
  // A copy: what a translator does is its own affair.
  const std::vector<Text*> texts(TextsWithKeys().begin(), TextsWithKeys().end());
  for (Text* one : texts)
    if (TextsWithKeys().contains(one)) one->Translate();
}

void Text::SetLanguage(std::string_view code) {
  Font::SetLanguage(code);
  GlyphAtlas::Forget();
}

const MarkedText& Text::Marked() const {
  if (!marked) marked = std::make_unique<MarkedText>(text);
  return *marked;
}

std::string Text::PlainText() const { return Marked().Plain(); }

// --- Where its letters stand ---

Rect Text::Place() {
  if (!box) box = Owner().Find<Box>();
  return box ? box->Area() : Rect();
}

TextLayout Text::Lay(float width, float scale) const {
  return {Marked(), {size, scale, bold, lineSpacing, wrap ? width : 0}};
}

Vec2 Text::WantedSize(float width) {
  if (!box) box = Owner().Find<Box>();
  const Vec2 wanted = Lay(width, 1).size;
  answer = {width, wanted};
  return wanted;
}

TextLayout Text::Arrange(const Rect& place) const {
  TextLayout layout = Lay(place.width, 1);
  if (shrink <= 0 || place.width <= 0 || place.height <= 0) return layout;
  const float smallest = std::min(1.f, shrink / size);
  for (float scale = 1; scale > smallest;) {
    // The air above and below the letters may stick out.
    const float height = layout.size.y - size * scale * (Font::lineHeight - 1);
    const float room = std::min(place.width / layout.size.x, place.height / height);
    if (room >= 0.999f) break;
    // Broken lines fall differently at every size: go down by steps until they fit.
    scale = std::max(smallest, scale * (wrap ? std::max(room, 0.95f) : room));
    layout = Lay(place.width, scale);
  }
  return layout;
}

// The point on the line where its letters start.
Vec2 Text::LineStart(const TextLayout& layout, size_t line, const Rect& place) const {
  const float free = place.width - layout.lines[line].width;
  const float above = place.height - layout.size.y;
  return {place.x + free * static_cast<float>(align) / 2,
          place.Top() - above * static_cast<float>(valign) / 2 - layout.lines[line].foot};
}

std::string Text::LinkAt(Vec2 point) {
  const MarkedText& words = Marked();
  if (words.links.empty()) return {};
  const Rect place = Place();
  const TextLayout layout = Arrange(place);
  for (size_t line = 0; line < layout.lines.size(); ++line) {
    const TextLayout::Line& row = layout.lines[line];
    const Vec2 start = LineStart(layout, line, place);
    for (size_t index = row.first; index < row.last; ++index) {
      const Rect area{start.x + layout.lefts[index], start.y - row.size * Font::lineFoot,
                      layout.widths[index], row.size * Font::lineHeight};
      if (words.pieces[index].link && area.Contains(point))
        return words.links[words.pieces[index].link - 1];
    }
  }
  return {};
}

// --- Its picture ---

float Text::Picture::Resolution(const Affine& transform, const SceneObject& object) {
  const float scale = std::hypot(transform.a, transform.b);
  if (scale == lastScale) {
    if (frames < framesAtRest && ++frames == framesAtRest) return scale;
    return pixelsPerUnit;
  }
  lastScale = scale;
  frames = 0;
  const Affine own = object.Transform();
  const float usual = scale / std::hypot(own.a, own.b);
  // Rounding errors are no reason to draw anew.
  return std::abs(usual - pixelsPerUnit) < 0.002f * usual ? pixelsPerUnit : usual;
}

void Text::Draw(Painter& painter) {
  if (text.empty()) return;
  const Affine transform = painter.Transform();
  if (transform.a * transform.d == transform.b * transform.c) return;
  const float pixelsPerUnit = picture->Resolution(transform, Owner());
  const Rect place = Place();
  if (!picture->IsFor(*this, place, pixelsPerUnit)) Refresh(place, pixelsPerUnit);

  // At rest the letters lie on whole pixels, just as they were drawn; in motion they glide.
  const bool isAtRest = picture->frames == 0 || transform == picture->lastTransform;
  picture->lastTransform = transform;
  const bool isUpright = transform.b == 0 && transform.c == 0 &&
                         std::abs(transform.a / pixelsPerUnit - 1) < 0.005f &&
                         std::abs(transform.d / pixelsPerUnit - 1) < 0.005f;
  if (isAtRest && isUpright)
    painter.Push(transform.Inverse() *
                 Affine::Move({std::round(transform.tx), std::round(transform.ty)}));
  else
    painter.Push(Affine::Scale({1 / pixelsPerUnit, 1 / pixelsPerUnit}));
  for (const Picture::Batch& batch : picture->batches)
    painter.DrawTriangles(batch.texture,
                          std::span(picture->vertices).subspan(batch.first * 4, batch.quads * 4),
                          QuadIndices(batch.quads));
  painter.Pop();
  for (const Picture::Inset& inset : picture->insets)
    painter.DrawSprite(*inset.sprite, inset.area, {1, 1, 1, color.a});
}

void Text::Refresh(const Rect& place, float pixelsPerUnit) {
  static std::vector<Picture::Quad> quads;
  quads.clear();
  picture->insets.clear();
  const int edition = GlyphAtlas::Edition();

  const MarkedText& words = Marked();
  const TextLayout layout = Arrange(place);
  const Color rimColor = outlineColor * Color{1, 1, 1, color.a};

  const auto add = [&](const GlyphAtlas::Glyph& glyph, Vec2 pen, float zoom, Color top,
                       Color bottom, bool isLetter) {
    if (!glyph.width) return;
    constexpr float page = 1.f / GlyphAtlas::pageSize;
    const float left = pen.x + glyph.left * zoom, right = left + glyph.width * zoom;
    const float high = pen.y + glyph.top * zoom, low = high - glyph.height * zoom;
    const Vec2 from = Vec2(glyph.x, glyph.y) * page;
    const Vec2 to = Vec2(glyph.x + glyph.width, glyph.y + glyph.height) * page;
    quads.push_back({isLetter,
                     glyph.page,
                     {{{{left, high}, from, top},
                       {{right, high}, {to.x, from.y}, top},
                       {{right, low}, to, bottom},
                       {{left, low}, {from.x, to.y}, bottom}}}});
  };

  for (size_t line = 0; line < layout.lines.size(); ++line) {
    const Vec2 start = LineStart(layout, line, place);
    const float foot = std::round(start.y * pixelsPerUnit);
    for (size_t index = layout.lines[line].first; index < layout.lines[line].last; ++index) {
      const MarkedText::Piece& piece = words.pieces[index];
      const float units = layout.sizes[index];
      const float x = start.x + layout.lefts[index];
      if (piece.sprite) {
        picture->insets.push_back({piece.sprite,
                                   {x, start.y - units * Font::lineFoot, layout.widths[index],
                                    units * Font::lineHeight}});
        continue;
      }
      if (piece.letter == ' ' || piece.letter == '\n') continue;

      const float exact = units * pixelsPerUnit;
      const float pixels = std::clamp(std::round(exact), leastPixels, mostPixels);
      const float zoom = exact > mostPixels || exact < leastPixels ? exact / pixels : 1;
      const Vec2 pen{std::round(x * pixelsPerUnit), foot};
      const bool isBold = bold || piece.isBold;
      const auto glyph = [&](float rim) {
        return GlyphAtlas::Get(isBold, piece.letter, static_cast<int>(pixels), rim);
      };
      if (outlineWidth > 0)
        add(glyph(outlineWidth * pixelsPerUnit / zoom), pen, zoom, rimColor, rimColor, false);

      const GlyphAtlas::Glyph letter = glyph(0);
      Color top = color, bottom = color;
      if (piece.color) {
        top = bottom = *piece.color * Color{1, 1, 1, color.a};
      } else if (gradient) {
        // From the height of capitals to the line, whatever the letter covers of that.
        const auto at = [&](float height) {
          const float share = std::clamp(height / (0.75f * pixels), 0.f, 1.f);
          return color * Lerp(gradient->bottom, gradient->top, share);
        };
        top = at(letter.top);
        bottom = at(letter.top - letter.height);
      }
      add(letter, pen, zoom, top, bottom, true);
    }
  }
  // The glyphs' pages ran full on the way and were begun anew.
  if (edition != GlyphAtlas::Edition()) {
    static bool isAgain = false;
    if (!isAgain) {
      isAgain = true;
      Refresh(place, pixelsPerUnit);
      isAgain = false;
      return;
    }
  }

  std::stable_sort(quads.begin(), quads.end(),
                   [](const Picture::Quad& a, const Picture::Quad& b) {
                     return std::pair(a.isLetter, a.page) < std::pair(b.isLetter, b.page);
                   });
  picture->vertices.clear();
  picture->batches.clear();
  int page = -1;
  for (size_t index = 0; index < quads.size(); ++index) {
    if (quads[index].page != page || picture->batches.back().quads == mostQuadsAtOnce) {
      page = quads[index].page;
      picture->batches.push_back({GlyphAtlas::Page(page), index, 0});
    }
    ++picture->batches.back().quads;
    picture->vertices.insert(picture->vertices.end(), quads[index].corners.begin(),
                             quads[index].corners.end());
  }

  picture->isStale = false;
  picture->edition = edition;
  picture->pixelsPerUnit = pixelsPerUnit;
  picture->place = place;
  picture->color = color;
  picture->style = *this;
}
