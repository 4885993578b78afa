/*
 * Reads a marked text once from left to right and makes a piece of each character it keeps. A tag
 * that is understood changes the dress, which is copied into the pieces that follow, or adds a
 * piece itself. Phrase beginnings come last, as they need the finished run of letters, across any
 * tags between them.
 */
#include "engine/text/MarkedText.h"

#include <algorithm>

#include "engine/core/TextValue.h"
#include "engine/text/PhraseModel.h"
#include "engine/text/Utf8.h"

// Colours and sizes are stacks, so that a closing tag brings back the one around it; bold is
// counted. Link and unread do not nest: one closing tag ends them.
struct MarkedText::Dress {
  std::vector<Color> colors;
  std::vector<float> sizes;
  int bolds = 0;
  bool isUnread = false;
  uint16_t link = 0;
};

namespace {

// Joiners and marks that ask for another form of the letter before them: no font of ours has them.
bool IsInvisible(char32_t letter) {
  // Tabs go as well, and so does the U+200B that Untagged puts in.
  return (letter < 0x20 && letter != '\n') || letter == 0x7F ||
         (letter >= 0x200B && letter <= 0x200F) || letter == 0x2060 ||
         (letter >= 0xFE00 && letter <= 0xFE0F) || letter == 0xFEFF;
}

std::string_view Unquoted(std::string_view value) {
  value = Trim(value);
  if (value.size() >= 2 && (value.front() == '"' || value.front() == '\'') &&
      value.back() == value.front())
    value = value.substr(1, value.size() - 2);
  return value;
}

template <class T>
void Close(std::vector<T>& open) {
  if (!open.empty()) open.pop_back();
}

}  // namespace

MarkedText::MarkedText(std::string_view text) {
  pieces.reserve(text.size());
  Dress dress;
  while (!text.empty()) {
    if (text.front() == '<') {
      const size_t end = text.find('>');
      // Where this fails, only the '<' itself is shown and reading goes on right behind it, so a
      // real tag that ends at the same '>' is still found.
      if (end != text.npos && TakeTag(text.substr(1, end - 1), dress)) {
        text.remove_prefix(end + 1);
        continue;
      }
    }
    const char32_t letter = TakeLetter(text);
    if (!IsInvisible(letter)) Add(letter, nullptr, dress);
  }
  FindPhrases();
}

void MarkedText::FindPhrases() {
  const auto isWithoutBlanks = [](const Piece& piece) {
    return PhraseModel::IsWrittenWithoutBlanks(piece.letter);
  };
  if (std::ranges::none_of(pieces, isWithoutBlanks)) return;
  std::u32string letters;
  // A sprite adds a 0 here, so that places in the string and in pieces stay the same.
  for (const Piece& piece : pieces) letters += piece.letter;
  const std::vector<bool> beginnings = PhraseModel::FindBeginnings(letters);
  for (size_t index = 0; index < pieces.size(); ++index)
    pieces[index].beginsPhrase = beginnings[index];
}

std::string MarkedText::Untagged(std::string_view words) {
  std::string untagged;
  for (const char letter : words) {
    untagged += letter;
    // No tag begins with a space, not even with one that has no width.
    if (letter == '<') untagged += "\u200B";
  }
  return untagged;
}

void MarkedText::Add(char32_t letter, SpritePtr sprite, const Dress& dress) {
  Piece& piece = pieces.emplace_back();
  piece.letter = letter;
  piece.sprite = sprite;
  if (!dress.colors.empty()) piece.color = dress.colors.back();
  if (!dress.sizes.empty()) piece.size = dress.sizes.back();
  piece.isBold = dress.bolds > 0;
  piece.isUnread = dress.isUnread;
  piece.link = dress.link;
}

// Gets what stands between the brackets. False comes back before anything was changed, so the
// caller can show the characters as they are.
bool MarkedText::TakeTag(std::string_view tag, Dress& dress) {
  if (tag == "/color") return Close(dress.colors), true;
  if (tag == "/size") return Close(dress.sizes), true;
  if (tag == "/link") return dress.link = 0, true;
  if (tag == "b") return ++dress.bolds, true;
  if (tag == "/b") return dress.bolds = std::max(0, dress.bolds - 1), true;
  if (tag == "unread" || tag == "/unread") return dress.isUnread = tag == "unread", true;
  if (tag.ends_with('/')) tag.remove_suffix(1);
  if (Trim(tag) == "br") return Add('\n', nullptr, dress), true;

  const size_t equals = tag.find('=');
  if (equals == tag.npos) return false;
  const std::string_view name = Trim(tag.substr(0, equals));
  const std::string_view value = Unquoted(tag.substr(equals + 1));
  if (name == "color") {
    Color color;
    if (!FromText(value, color)) return false;
    dress.colors.push_back(color);
  } else if (name == "size") {
    float size = 0;
    // Written so that NaN fails too; 0 would mean the text's own size.
    if (!FromText(value, size) || !(size > 0)) return false;
    dress.sizes.push_back(size);
  } else if (name == "link") {
    // Each opening tag adds an entry, even for an id seen before. The new count is its place from
    // 1, as 0 stands for no link.
    links.emplace_back(value);
    dress.link = static_cast<uint16_t>(links.size());
  } else if (name == "sprite name" || name == "sprite") {
    // A sprite that is not found leaves no piece, and its tag is not shown either.
    if (const SpritePtr sprite = Sprites::Get(std::string(value))) Add(0, sprite, dress);
  } else {
    return false;
  }
  return true;
}

std::string MarkedText::Plain() const {
  std::string plain;
  for (const Piece& piece : pieces)
    if (piece.letter && !piece.isUnread) AppendLetter(plain, piece.letter);
  return plain;
}
