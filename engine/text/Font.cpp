#include "engine/text/Font.h"

#include <SDL_ttf.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <string>

#include "engine/core/AssetFolder.h"
#include "engine/core/Log.h"
#include "engine/system/Device.h"

namespace {

// The typeface's faces, one for each language, in the order of its file.
enum Face { Japanese, Korean, SimplifiedChinese, TraditionalChinese };

// Many letters are written in another way in each of them. The player's own, until told otherwise.
Face& CurrentFace() {
  static Face face = [] {
    switch (Device::Language()) {
      case SystemLanguage::Japanese:
        return Japanese;
      case SystemLanguage::ChineseSimplified:
        return SimplifiedChinese;
      case SystemLanguage::ChineseTraditional:
        return TraditionalChinese;
      default:
        return Korean;
    }
  }();
  return face;
}

// At this size the typeface's own measures are whole pixels.
constexpr int measuringPixels = 1000;

std::string FindFile(const std::string& name) {
  const char* named = std::getenv("VELDAN_FONTS");
  const std::string folders[] = {named ? named : "",
                                 AssetFolder() + "/fonts",
                                 "/usr/share/fonts/opentype/noto",
                                 "/usr/share/fonts/noto-cjk",
                                 "/usr/share/fonts/google-noto-cjk",
                                 "/usr/share/fonts",
                                 "/usr/local/share/fonts"};
  for (const std::string& folder : folders) {
    std::error_code error;
    if (!folder.empty() && std::filesystem::is_regular_file(folder + "/" + name, error))
      return folder + "/" + name;
  }
  return {};
}

// A file as memory: of a typeface's twenty megabytes only what the shown letters need is read, and
// no letter waits for calls to the system. Empty where it cannot be read.
std::string_view MapFile(const std::string& path) {
  const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  struct stat about;
  void* content = MAP_FAILED;
  if (file >= 0 && fstat(file, &about) == 0)
    content = mmap(nullptr, about.st_size, PROT_READ, MAP_PRIVATE, file, 0);
  if (file >= 0) close(file);
  if (content == MAP_FAILED) return {};
  return {static_cast<const char*>(content), static_cast<size_t>(about.st_size)};
}

bool IsWide(char32_t letter) { return letter >= 0x1100; }

// What stands for a letter when there is no font: a box.
Font::Shape StandIn(char32_t letter, int pixels) {
  if (letter == ' ') return {};
  Font::Shape box;
  box.width = std::max(3, pixels * (IsWide(letter) ? 8 : 4) / 10);
  box.height = std::max(3, pixels * 7 / 10);
  box.left = std::max(1, pixels / 20);
  box.top = box.height;
  box.cover.assign(box.width * box.height, 255);
  const int edge = std::max(1, pixels / 16);
  for (int y = edge; y < box.height - edge; ++y)
    for (int x = edge; x < box.width - edge; ++x) box.cover[y * box.width + x] = 0;
  return box;
}

}  // namespace

// A player who opens a page does not wait for its weight of letters.
Font::Font(bool isBold) : isBold(isBold) { Open(measuringPixels); }

Font& Font::Get(bool isBold) {
  static Font regular(false), bold(true);
  return isBold ? bold : regular;
}

void Font::SetLanguage(std::string_view code) {
  const Face wanted = code.starts_with("ko")                 ? Korean
                      : code.starts_with("ja")               ? Japanese
                      : code == "zh-Hans" || code == "zh-CN" ? SimplifiedChinese
                      : code.starts_with("zh")               ? TraditionalChinese
                                                             : CurrentFace();
  if (wanted == CurrentFace()) return;
  CurrentFace() = wanted;
  for (const bool isBold : {false, true}) {
    Get(isBold).Close();
    Get(isBold).Open(measuringPixels);
  }
}

void Font::Close() {
  if (font) TTF_CloseFont(static_cast<TTF_Font*>(font));
  font = nullptr;
  advances.clear();
}

void* Font::Open(int pixels) {
  if (isMissing) return nullptr;
  if (!font) {
    const std::string name = isBold ? "NotoSansCJK-Bold.ttc" : "NotoSansCJK-Regular.ttc";
    const std::string file = FindFile(name);
    if (content.empty() && !file.empty()) content = MapFile(file);
    if (!content.empty() && (TTF_WasInit() || TTF_Init() == 0))
      font =
          TTF_OpenFontIndexRW(SDL_RWFromConstMem(content.data(), static_cast<int>(content.size())),
                              1, pixels, CurrentFace());
    if (!font) {
      isMissing = true;
      Log::Error(file.empty() ? "No font " + name +
                                    ": texts are boxes. Install Noto Sans CJK or name its folder "
                                    "in VELDAN_FONTS."
                              : "The font " + file + " cannot be opened: " + TTF_GetError());
      return nullptr;
    }
    openPixels = 0;
  }
  if (pixels != openPixels) {
    auto* opened = static_cast<TTF_Font*>(font);
    TTF_SetFontSize(opened, pixels);
    // Lines that lie on whole pixels are crisp; measures are taken as they were designed.
    TTF_SetFontHinting(opened, pixels == measuringPixels ? TTF_HINTING_NONE : TTF_HINTING_LIGHT);
    openPixels = pixels;
  }
  return font;
}

float Font::Advance(char32_t letter) {
  const auto [known, isNew] = advances.try_emplace(letter, 0);
  if (isNew) {
    auto* opened = static_cast<TTF_Font*>(Open(measuringPixels));
    int advance = 0;
    if (!opened || TTF_GlyphMetrics32(opened, letter, nullptr, nullptr, nullptr, nullptr, &advance))
      advance = measuringPixels * (IsWide(letter) ? 10 : 5) / 10;
    known->second = static_cast<float>(advance) / measuringPixels;
  }
  return known->second;
}

Font::Shape Font::Draw(char32_t letter, int pixels) {
  auto* opened = static_cast<TTF_Font*>(Open(pixels));
  if (!opened) return StandIn(letter, pixels);
  int minX = 0, maxY = 0;
  TTF_GlyphMetrics32(opened, letter, &minX, nullptr, nullptr, &maxY, nullptr);
  SDL_Surface* picture = TTF_RenderGlyph32_Blended(opened, letter, {255, 255, 255, 255});
  if (!picture) return {};

  const auto cover = [&](int x, int y) {
    const auto* row = static_cast<const uint8_t*>(picture->pixels) + y * picture->pitch;
    return static_cast<uint8_t>(reinterpret_cast<const uint32_t*>(row)[x] >> 24);
  };
  int left = picture->w, right = 0, top = picture->h, bottom = 0;
  for (int y = 0; y < picture->h; ++y)
    for (int x = 0; x < picture->w; ++x)
      if (cover(x, y)) {
        left = std::min(left, x);
        right = std::max(right, x + 1);
        top = std::min(top, y);
        bottom = y + 1;
      }
  Shape shape;
  if (left < right) {
    // The picture starts where the letter does, or with what reaches out before or above that.
    shape.left = left - std::max(0, -minX);
    shape.top = std::max(TTF_FontAscent(opened), maxY) - top;
    shape.width = right - left;
    shape.height = bottom - top;
    shape.cover.reserve(shape.width * shape.height);
    for (int y = top; y < bottom; ++y)
      for (int x = left; x < right; ++x) shape.cover.push_back(cover(x, y));
  }
  SDL_FreeSurface(picture);
  return shape;
}
