#pragma once

#include <cstdint>
#include <string_view>
#include <unordered_map>
#include <vector>

// The game's typeface in one weight: Noto Sans CJK, which has the letters of all its languages.
// Looked for in the folder that VELDAN_FONTS names, in the game's own "fonts" and where systems
// keep theirs. Without it letters are boxes, as large as they would be.
class Font {
 public:
  static Font& Get(bool isBold);

  // Chinese, Japanese and Korean share letters that each writes a little differently: "ko", "ja",
  // "zh-Hans" or "zh-Hant". Any other language leaves them as they are.
  static void SetLanguage(std::string_view code);

  // How far the next letter stands, for a size of 1.
  float Advance(char32_t letter);

  // A letter as it covers pixels. Its left edge and its top are counted from the point on the line
  // where it starts.
  struct Shape {
    int width = 0;
    int height = 0;
    int left = 0;
    int top = 0;
    // 0 to 255, rows from the top.
    std::vector<uint8_t> cover;
  };
  Shape Draw(char32_t letter, int pixels);

  // Heights for a size of 1: of a line, and of the line's foot below the letters' own.
  static constexpr float lineHeight = 1.2f;
  static constexpr float lineFoot = 0.24f;

 private:
  explicit Font(bool isBold);
  // SDL's font, at that size; null when there is none. Its versions call the type differently.
  void* Open(int pixels);
  void Close();

  bool isBold;
  bool isMissing = false;
  // Of its file, for as long as the program lasts.
  std::string_view content;
  void* font = nullptr;
  int openPixels = 0;
  std::unordered_map<char32_t, float> advances;
};
