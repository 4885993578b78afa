#include "engine/text/TextLayout.h"

#include <algorithm>
#include <string_view>

#include "engine/text/Font.h"
#include "engine/text/PhraseModel.h"

namespace {

using Piece = MarkedText::Piece;

// What cannot start a line, and what cannot end one.
constexpr std::u32string_view closing =
    U"!),.:;?]}%'"
    U"\"’”…‥·、。〉》」』】〕〗〙〛〜ー々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ"
    U"！），．：；？］｝％｡｣､･ｰ～";
constexpr std::u32string_view opening = U"([{‘“〈《「『【〔〖〘〚（［｛｢＄￥";

// Not within a word, and never so that a mark stands where it must not.
bool CanBreakBetween(const Piece& before, const Piece& after) {
  if (after.letter == ' ' || after.letter == '\n') return false;
  if (before.letter == ' ' || before.letter == 0x3000) return true;
  return (PhraseModel::IsWrittenWithoutBlanks(before.letter) ||
          PhraseModel::IsWrittenWithoutBlanks(after.letter)) &&
         closing.find(after.letter) == closing.npos && opening.find(before.letter) == opening.npos;
}

// A line as wide as its box still fits, whatever the sums were rounded to.
constexpr float tolerance = 0.05f;

}  // namespace

TextLayout::TextLayout(const MarkedText& words, const TextStyle& style, float width, float scale) {
  spots.reserve(words.pieces.size());
  for (const Piece& piece : words.pieces) {
    const float size = (piece.size ? piece.size : style.size) * scale;
    float share = 0;
    if (piece.sprite)
      share = piece.sprite->Size().x / std::max(1.f, piece.sprite->Size().y) * Font::lineHeight +
              2 * spriteAir;
    else if (piece.letter != '\n')
      share = Font::Get(piece.isBold || style.bold).Advance(piece.letter);
    // Outlines grow into the gap between two words from both sides.
    const float air = piece.letter == ' ' ? style.outlineWidth : 0;
    spots.push_back({size, 0, share * size + air});
  }
  Break(words, style.wrap ? width : 0);

  for (Line& line : lines) {
    line.size = line.first == line.last ? style.size * scale : 0;
    for (size_t index = line.first; index < line.last; ++index)
      line.size = std::max(line.size, spots[index].size);
    const float height = line.size * Font::lineHeight;
    size.y += &line == &lines.front() ? height : height * style.lineSpacing;
    size.x = std::max(size.x, line.width);
    line.start.y = line.size * Font::lineFoot - size.y;
  }
}

TextLayout TextLayout::Balanced(TextLayout layout, const MarkedText& words, const TextStyle& style,
                                float width, float scale) {
  const size_t lines = layout.lines.size();
  constexpr int looks = 6;
  float tooNarrow = 0;
  for (int look = 0; look < looks; ++look) {
    const float tried = (tooNarrow + width) / 2;
    TextLayout narrower(words, style, tried, scale);
    if (narrower.lines.size() > lines || narrower.breaksWords) {
      tooNarrow = tried;
    } else {
      layout = std::move(narrower);
      width = tried;
    }
  }
  return layout;
}

float TextLayout::RoomIn(const Rect& place) const {
  // The air above and below the letters may stick out.
  const float air = lines.front().size * (Font::lineHeight - 1);
  return std::min(place.width / size.x, place.height / (size.y - air));
}

TextLayout TextLayout::In(const Rect& place, const MarkedText& words, const TextStyle& style) {
  TextLayout layout(words, style, place.width);
  const bool canShrink = style.shrink > 0 && place.width > 0 && place.height > 0;
  // Sizes that make no sense must come to an end, too.
  const float smallest = canShrink ? std::clamp(style.shrink / style.size, 0.01f, 1.f) : 1;
  float scale = 1;
  while (scale > smallest && !layout.FitsIn(place)) {
    // Broken lines fall differently at every size: go down by steps until they fit.
    const float room = layout.RoomIn(place);
    scale = std::max(smallest, scale * (style.wrap ? std::max(room, 0.95f) : room));
    layout = TextLayout(words, style, place.width, scale);
  }
  // What is too long for one line even so takes more where the place is high enough.
  if (canShrink && !style.wrap && !layout.FitsIn(place)) {
    TextStyle broken = style;
    broken.wrap = true;
    TextLayout lines = In(place, words, broken);
    if (!lines.breaksWords && lines.FitsIn(place)) return lines;
  }
  // A last line of one word looks lost below a long one.
  if (style.wrap && style.align == TextAlign::center && layout.lines.size() > 1)
    layout = Balanced(std::move(layout), words, style, place.width, scale);

  const float above = (place.height - layout.size.y) * static_cast<float>(style.valign) / 2;
  for (Line& line : layout.lines) {
    const float before = (place.width - line.width) * static_cast<float>(style.align) / 2;
    line.start += {place.x + before, place.Top() - above};
  }
  return layout;
}

Rect TextLayout::Area(const Line& line, size_t piece) const {
  const Spot& spot = spots[piece];
  return {line.start.x + spot.left, line.start.y - line.size * Font::lineFoot, spot.width,
          line.size * Font::lineHeight};
}

void TextLayout::Break(const MarkedText& words, float width) {
  const auto& pieces = words.pieces;
  // Where the line may end: after a phrase, and, where one is longer than a line, within it.
  size_t first = 0, lastPhrase = 0, lastChance = 0;
  float x = 0;
  // Blanks at a line's end take no room.
  const auto end = [&](size_t last) {
    size_t shown = last;
    while (shown > first && (pieces[shown - 1].letter == ' ' || pieces[shown - 1].letter == '\n'))
      --shown;
    const float length = shown > first ? spots[shown - 1].left + spots[shown - 1].width : 0;
    lines.push_back({first, last, length, 0, {}});
    first = last;
    x = 0;
  };
  for (size_t index = 0; index < pieces.size(); ++index) {
    if (index > first && CanBreakBetween(pieces[index - 1], pieces[index])) {
      lastChance = index;
      if (pieces[index].beginsPhrase) lastPhrase = index;
    }
    const bool isShown = pieces[index].letter != ' ' && pieces[index].letter != '\n';
    while (width > 0 && isShown && index > first && x + spots[index].width > width + tolerance) {
      // A word longer than the whole line is broken where the line ends.
      breaksWords |= lastPhrase <= first;
      end(lastPhrase > first ? lastPhrase : lastChance > first ? lastChance : index);
      for (size_t moved = first; moved < index; ++moved) {
        spots[moved].left = x;
        x += spots[moved].width;
      }
    }
    spots[index].left = x;
    x += spots[index].width;
    if (pieces[index].letter == '\n') end(index + 1);
  }
  end(pieces.size());
}
