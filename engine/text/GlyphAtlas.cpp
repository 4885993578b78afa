/*
 * Draws each letter once and packs it into square sheets of pixels, which become textures when
 * Page needs them. Get looks a glyph up by its key, or has Font draw it, thickens it for a rim and
 * lets Place put it on the last sheet, row by row. Earlier sheets take no more glyphs and keep
 * just their texture. Glyphs hold good until Forget empties everything and raises the edition.
 */
#include "engine/text/GlyphAtlas.h"

#include <algorithm>
#include <cmath>

namespace {

// 32 MB. A language of many letters could otherwise fill the memory over a long day of play.
constexpr size_t mostSheets = 32;

// The shape, thicker by so many pixels. A pixel that is partly covered counts as the edge running
// through it, so the rim is as smooth as the letter and may be any fraction of a pixel wide.
Font::Shape Thicken(const Font::Shape& shape, float rim) {
  const int reach = static_cast<int>(std::ceil(rim));
  Font::Shape thick{
      shape.width + 2 * reach, shape.height + 2 * reach, shape.left - reach, shape.top + reach, {}};
  // Low enough that bare pixels stay below 0 whatever is added: the widest rim, 60, gains 15,300
  // and gives -4,700. The largest sum, 15,555, still fits 16 bits.
  constexpr int16_t none = -20000;
  std::vector<int16_t> from(shape.cover.size()), to(thick.width * thick.height, 0);
  std::transform(shape.cover.begin(), shape.cover.end(), from.begin(),
                 [](uint8_t cover) { return cover ? cover : none; });
  for (int dy = -reach; dy <= reach; ++dy)
    for (int dx = -reach; dx <= reach; ++dx) {
      // With a rim of 1.5, a full pixel gives 255 - 127 = 128 at distance 2, half covered, and 382
      // at distance 1, cut to 255 at the end.
      const float gain = (rim - std::hypot(dx, dy)) * 255;
      if (gain <= -255) continue;
      const auto add = static_cast<int16_t>(gain);
      for (int y = 0; y < shape.height; ++y) {
        const int16_t* source = &from[y * shape.width];
        int16_t* target = &to[(y + dy + reach) * thick.width + dx + reach];
        for (int x = 0; x < shape.width; ++x)
          target[x] = std::max<int16_t>(target[x], source[x] + add);
      }
    }
  thick.cover.resize(to.size());
  std::transform(to.begin(), to.end(), thick.cover.begin(),
                 [](int16_t cover) { return std::min<int16_t>(cover, 255); });
  return thick;
}

}  // namespace

std::unordered_map<uint64_t, GlyphAtlas::Glyph> GlyphAtlas::glyphs;
std::vector<GlyphAtlas::Sheet> GlyphAtlas::sheets;
int GlyphAtlas::edition = 1;

GlyphAtlas::Glyph GlyphAtlas::Get(bool isBold, char32_t letter, int pixels, float rim) {
  // Rounded to quarters of a pixel, 1.3 to 1.25, so that rims nearly alike share a glyph.
  const auto quarters = static_cast<uint64_t>(std::clamp(rim, 0.f, 60.f) * 4 + 0.5f);
  // The letter has bits 0 to 20, the size 21 to 39, the rim 40 to 49 and the weight 50, so a size
  // must stay below 2^19. The language is not in it: after Font::SetLanguage, known glyphs keep
  // their old face until Forget.
  const uint64_t key = letter | static_cast<uint64_t>(pixels) << 21 | quarters << 40 |
                       static_cast<uint64_t>(isBold) << 50;
  if (const auto known = glyphs.find(key); known != glyphs.end()) return known->second;
  Font::Shape shape = Font::Get(isBold).Draw(letter, pixels);
  if (quarters && shape.width) shape = Thicken(shape, static_cast<float>(quarters) / 4);
  const Glyph glyph = Place(shape);
  glyphs.emplace(key, glyph);
  return glyph;
}

GlyphAtlas::Glyph GlyphAtlas::Place(const Font::Shape& shape) {
  // A free pixel between neighbours keeps them apart when they are drawn larger or turned.
  constexpr int gap = 1;
  const int width = std::min(shape.width, pageSize - 2 * gap);
  const int height = std::min(shape.height, pageSize - 2 * gap);
  if (width == 0) return {};

  // Moves on to the next row when this one has no width left, so the answer is about the sheet's
  // height.
  const auto hasRoom = [&](Sheet& sheet) {
    if (sheet.x + width + gap > pageSize) {
      sheet.x = gap;
      sheet.y += sheet.rowHeight + gap;
      sheet.rowHeight = 0;
    }
    return sheet.y + height + gap <= pageSize;
  };
  if (sheets.empty() || !hasRoom(sheets.back())) {
    if (!sheets.empty()) {
      // Must come before the pixels are given up, as Page makes the texture from them.
      Page(static_cast<int>(sheets.size()) - 1);
      sheets.back().pixels = {};
    }
    sheets.emplace_back().pixels.resize(pageSize * pageSize);
  }

  Sheet& sheet = sheets.back();
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      sheet.pixels[(sheet.y + y) * pageSize + sheet.x + x] =
          shape.cover[y * shape.width + x] * 0x01010101u;
  // The old texture lacks this glyph. The next Page makes a new one, for however many glyphs were
  // placed before it.
  sheet.texture = nullptr;
  const Glyph glyph{static_cast<uint16_t>(sheets.size() - 1),
                    static_cast<uint16_t>(sheet.x),
                    static_cast<uint16_t>(sheet.y),
                    static_cast<uint16_t>(width),
                    static_cast<uint16_t>(height),
                    static_cast<int16_t>(shape.left),
                    static_cast<int16_t>(shape.top)};
  sheet.x += width + gap;
  sheet.rowHeight = std::max(sheet.rowHeight, height);
  return glyph;
}

TexturePtr GlyphAtlas::Page(int index) {
  Sheet& sheet = sheets[index];
  if (!sheet.texture)
    sheet.texture = std::make_shared<const Texture>(pageSize, pageSize, sheet.pixels);
  return sheet.texture;
}

void GlyphAtlas::MakeRoom() {
  // Place does not look at this limit, so the sheets may exceed it until the next call.
  if (sheets.size() > mostSheets) Forget();
}

void GlyphAtlas::Forget() {
  // Both go together, as a glyph kept would point into a sheet that is gone.
  glyphs.clear();
  sheets.clear();
  ++edition;
}
