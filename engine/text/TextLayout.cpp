#include "engine/text/TextLayout.h"

#include <algorithm>
#include <string_view>

#include "engine/text/Font.h"

namespace {

using Piece = MarkedText::Piece;

// What can not start a line, and what can not end one.
constexpr std::u32string_view closing =
    U"!),.:;?]}%'\"’”…‥·、。〉》」』】〕〗〙〛〜ー々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ"
    U"！），．：；？］｝％｡｣､･ｰ～";
constexpr std::u32string_view opening = U"([{‘“〈《「『【〔〖〘〚（［｛｢＄￥";

// Chinese and Japanese write without blanks; Korean has them, and breaks there.
bool IsWrittenWithoutBlanks(char32_t letter) {
  return (letter >= 0x2E80 && letter < 0x3130) || (letter >= 0x3190 && letter < 0xA4D0) ||
         (letter >= 0xF900 && letter < 0xFB00) || (letter >= 0xFF00 && letter < 0xFFA0) ||
         (letter >= 0x20000 && letter < 0x40000);
}

bool CanBreakBetween(const Piece& before, const Piece& after) {
  if (after.letter == ' ' || after.letter == '\n') return false;
  if (before.letter == ' ' || before.letter == 0x3000) return true;
  return (IsWrittenWithoutBlanks(before.letter) || IsWrittenWithoutBlanks(after.letter)) &&
         closing.find(after.letter) == closing.npos && opening.find(before.letter) == opening.npos;
}

// A line as wide as its box still fits, whatever the sums were rounded to.
constexpr float tolerance = 0.05f;

}  // namespace

TextLayout::TextLayout(const MarkedText& text, const Setting& setting) {
  sizes.reserve(text.pieces.size());
  widths.reserve(text.pieces.size());
  for (const Piece& piece : text.pieces) {
    float width = 0;
    if (piece.sprite)
      width = piece.sprite->Size().x / std::max(1.f, piece.sprite->Size().y) * Font::lineHeight;
    else if (piece.letter != '\n')
      width = Font::Get(piece.isBold || setting.isBold).Advance(piece.letter);
    sizes.push_back((piece.size ? piece.size : setting.size) * setting.scale);
    widths.push_back(width * sizes.back());
  }
  lefts.resize(widths.size());
  Break(text, setting.width);

  for (Line& line : lines) {
    line.size = line.first == line.last ? setting.size * setting.scale : 0;
    for (size_t index = line.first; index < line.last; ++index)
      line.size = std::max(line.size, sizes[index]);
    const float height = line.size * Font::lineHeight;
    size.y += &line == &lines.front() ? height : height * setting.lineSpacing;
    line.foot = size.y - line.size * Font::lineFoot;
    size.x = std::max(size.x, line.width);
  }
}

void TextLayout::Break(const MarkedText& text, float width) {
  const auto& pieces = text.pieces;
  size_t first = 0, lastChance = 0;
  float x = 0;
  // Blanks at a line's end take no room.
  const auto end = [&](size_t last) {
    size_t shown = last;
    while (shown > first && pieces[shown - 1].letter == ' ') --shown;
    lines.push_back({first, last, shown > first ? lefts[shown - 1] + widths[shown - 1] : 0, 0, 0});
    first = last;
  };
  for (size_t index = 0; index < pieces.size(); ++index) {
    if (index > first && CanBreakBetween(pieces[index - 1], pieces[index])) lastChance = index;
    const bool isShown = pieces[index].letter != ' ' && pieces[index].letter != '\n';
    while (width > 0 && isShown && index > first && x + widths[index] > width + tolerance) {
      // A word longer than the whole line is broken where the line ends.
      end(lastChance > first ? lastChance : index);
      x = 0;
      for (size_t moved = first; moved < index; ++moved) {
        lefts[moved] = x;
        x += widths[moved];
      }
    }
    lefts[index] = x;
    x += widths[index];
    if (pieces[index].letter == '\n') {
      end(index + 1);
      x = 0;
    }
  }
  end(pieces.size());
}
