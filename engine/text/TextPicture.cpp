/*
 * Lays a text out, turns its letters into textured triangles and keeps them, so that drawing costs
 * little. Make collects one quad for each visible letter, rim and shadow, sorts them by layer and
 * atlas page and joins them into batches; Draw then only picks a transform and passes the batches
 * on. Sprites among the words go a separate way, as insets painted after the letters. The vertices
 * point into atlas pages, so they hold only for the edition noted in Make, which is what Shows
 * compares.
 */
#include "engine/text/TextPicture.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/draw/Painter.h"
#include "engine/text/GlyphAtlas.h"

namespace {

// Letters beyond these are drawn from the nearest, enlarged or reduced.
constexpr float leastPixels = 4, mostPixels = 240;

// Four corners each make 65536, so the highest index is 65535, the last that fits into uint16_t.
constexpr size_t mostQuadsAtOnce = 16384;

// Each lies below all of the next, so that no letter covers its neighbour.
enum class Layer { Shadow, Rim, Letter };

struct Quad {
  Layer layer;
  uint16_t page;
  std::array<DrawVertex, 4> corners;

  // The layer comes first: sorted by page first, the rim of one letter could cover its neighbour
  // on an earlier page.
  auto Order() const { return std::pair(layer, page); }
};

// The pen is on the line with y up, while v runs downwards in the page, so the upper corners take
// the smaller v. Corners go round from the upper left, an order that QuadIndices counts on.
Quad MakeQuad(Layer layer, const GlyphAtlas::Glyph& glyph, Vec2 pen, float zoom, Color top,
              Color bottom) {
  constexpr float share = 1.f / GlyphAtlas::pageSize;
  const float left = pen.x + glyph.left * zoom, right = left + glyph.width * zoom;
  const float high = pen.y + glyph.top * zoom, low = high - glyph.height * zoom;
  const float u = glyph.x * share, uEnd = (glyph.x + glyph.width) * share;
  const float v = glyph.y * share, vEnd = (glyph.y + glyph.height) * share;
  return {layer,
          glyph.page,
          {{{{left, high}, {u, v}, top},
            {{right, high}, {uEnd, v}, top},
            {{right, low}, {uEnd, vEnd}, bottom},
            {{left, low}, {u, vEnd}, bottom}}}};
}

// Two triangles for every four corners.
std::span<const uint16_t> QuadIndices(size_t quads) {
  // Built once for the largest batch; a smaller one uses its beginning. Quad 1 gets 4, 5, 6, 4, 6,
  // 7.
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

// The words are not compared, so new words alone leave this true.
bool TextPicture::Shows(const Look& wanted) const {
  return edition == GlyphAtlas::Edition() && look == wanted;
}

void TextPicture::Make(const MarkedText& words, const Look& wanted) {
  // Comes before the edition is read and before any glyph is fetched, so that the number kept
  // belongs to the pages the quads point into.
  GlyphAtlas::MakeRoom();
  look = wanted;
  edition = GlyphAtlas::Edition();
  insets.clear();
  // One buffer for all pictures, to reuse its memory; two calls of Make must not overlap.
  static std::vector<Quad> quads;
  quads.clear();

  const TextStyle& style = look.style;
  // Only the alpha: rims, shadows and coloured pieces fade with the text but do not take on its
  // tint.
  const Color fade{1, 1, 1, look.color.a};
  const TextLayout layout = TextLayout::In(look.place, words, style);
  for (const TextLayout::Line& line : layout.lines) {
    for (size_t index = line.first; index < line.last; ++index) {
      const MarkedText::Piece& piece = words.pieces[index];
      if (piece.isUnread) continue;
      const TextLayout::Spot& spot = layout.spots[index];
      if (piece.sprite) {
        // The spot includes the air on both sides: at size 50 it is 3 each, so a spot 56 wide
        // holds a sprite 50 wide.
        const float air = spot.size * TextLayout::spriteAir;
        insets.push_back(
            {piece.sprite,
             {line.start.x + spot.left + air, line.start.y - spot.size * Font::lineFoot,
              spot.width - 2 * air, spot.size * Font::lineHeight}});
      }
      if (piece.sprite || piece.letter == ' ' || piece.letter == '\n') continue;

      const float exact = spot.size * look.resolution;
      // Within the limits the zoom stays 1 and letters keep the pixels they were rasterized with:
      // 36.4 is set at 36. Beyond them 300 becomes 240 with a zoom of 1.25.
      const float pixels = std::clamp(std::round(exact), leastPixels, mostPixels);
      const float zoom = exact > mostPixels || exact < leastPixels ? exact / pixels : 1;
      const Vec2 pen{std::round((line.start.x + spot.left) * look.resolution),
                     std::round(line.start.y * look.resolution)};
      const auto glyph = [&](float rim) {
        return GlyphAtlas::Get(style.bold || piece.isBold, piece.letter, static_cast<int>(pixels),
                               rim);
      };

      const GlyphAtlas::Glyph letter = glyph(0);
      if (!letter.width) continue;
      Color top = look.color, bottom = look.color;
      if (piece.color) {
        top = bottom = *piece.color * fade;
      } else if (style.gradient) {
        // It runs from the height of capitals down to the line, whatever this letter covers.
        const auto at = [&](int height) {
          // In the glyph's own pixels, before the zoom. At 40 pixels a height of 30 gives the top
          // colour, 15 the middle, and what hangs below the line the bottom one.
          const float share = std::clamp(static_cast<float>(height) / (0.75f * pixels), 0.f, 1.f);
          return look.color * Lerp(style.gradient->bottom, style.gradient->top, share);
        };
        top = at(letter.top);
        bottom = at(letter.top - letter.height);
      }
      quads.push_back(MakeQuad(Layer::Letter, letter, pen, zoom, top, bottom));
      const bool hasRim = style.outlineWidth > 0;
      // The zoom will enlarge the rim too, so it is divided out: 8 pixels at a zoom of 1.25 are
      // asked for as 6.4. Without a rim the letter itself casts the shadow.
      const GlyphAtlas::Glyph around =
          hasRim ? glyph(style.outlineWidth * look.resolution / zoom) : letter;
      const auto addBelow = [&](Layer layer, Vec2 offset, Color color) {
        quads.push_back(MakeQuad(layer, around, pen + offset, zoom, color * fade, color * fade));
      };
      if (hasRim) addBelow(Layer::Rim, {}, style.outlineColor);
      if (style.shadow != Vec2())
        addBelow(Layer::Shadow,
                 {std::round(style.shadow.x * look.resolution),
                  std::round(style.shadow.y * look.resolution)},
                 style.shadowColor);
    }
  }

  // Stable, so that letters of the same layer and page keep their reading order.
  std::stable_sort(quads.begin(), quads.end(),
                   [](const Quad& a, const Quad& b) { return a.Order() < b.Order(); });
  vertices.clear();
  batches.clear();
  for (const Quad& quad : quads) {
    // A new layer on the same page needs no new batch, as the order of the vertices already puts
    // it on top.
    if (batches.empty() || batches.back().page != quad.page ||
        batches.back().quads == mostQuadsAtOnce)
      batches.push_back({quad.page, vertices.size(), 0});
    ++batches.back().quads;
    vertices.insert(vertices.end(), quad.corners.begin(), quad.corners.end());
  }
}

void TextPicture::Draw(Painter& painter, bool isAtRest) const {
  const Affine space = painter.Transform();
  // Neither turned nor slanted, and within half a percent of the scale it was made for.
  const bool isAsDrawn = space.b == 0 && space.c == 0 &&
                         std::abs(space.a / look.resolution - 1) < 0.005f &&
                         std::abs(space.d / look.resolution - 1) < 0.005f;
  // Undoes the transform and leaves only a shift by whole pixels, 100.4 becoming 100. Otherwise
  // pixels are turned back into canvas units and the transform in force does the rest.
  if (isAtRest && isAsDrawn)
    painter.Push(space.Inverse() * Affine::Move({std::round(space.tx), std::round(space.ty)}));
  else
    painter.Push(Affine::Scale({1 / look.resolution, 1 / look.resolution}));
  for (const Batch& batch : batches)
    painter.DrawTriangles(GlyphAtlas::Page(batch.page),
                          std::span(vertices).subspan(batch.first, batch.quads * 4),
                          QuadIndices(batch.quads));
  // Insets are in canvas units, so the pixel transform has to go first.
  painter.Pop();
  for (const Inset& inset : insets)
    painter.DrawSprite(*inset.sprite, inset.area, {1, 1, 1, look.color.a});
}
