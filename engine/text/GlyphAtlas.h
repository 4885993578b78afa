#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/draw/Texture.h"
#include "engine/text/Font.h"

// Every letter shown so far, drawn once for each size and width of its rim, side by side on a few
// textures.
class GlyphAtlas {
 public:
  struct Glyph {
    uint16_t page = 0;
    // On its page, in pixels.
    uint16_t x = 0, y = 0, width = 0, height = 0;
    // From where the letter starts on its line: to its left edge, and up to its top.
    int16_t left = 0, top = 0;
  };

  // With a rim, the letter as much thicker all around.
  static Glyph Get(bool isBold, char32_t letter, int pixels, float rim);

  static TexturePtr Page(int index);
  static constexpr int pageSize = 512;

  // Begins anew when there are too many pages. To be called before asking for a text's glyphs, so
  // that they stay together.
  static void MakeRoom();
  static void Forget();
  // Changes when all was forgotten, and whoever remembers glyphs must ask for them again.
  static int Edition() { return edition; }

 private:
  // Filled in rows, from the top. Pages that are full keep their texture only.
  struct Sheet {
    std::vector<uint32_t> pixels;
    TexturePtr texture;
    int x = 1, y = 1, rowHeight = 0;
  };
  static Glyph Place(const Font::Shape& shape);

  static std::unordered_map<uint64_t, Glyph> glyphs;
  static std::vector<Sheet> sheets;
  static int edition;
};
