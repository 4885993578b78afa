/*
 * Takes UTF-8 text apart and puts it together one character at a time, with broken input turned
 * into a replacement instead of an error.
 */
#pragma once

#include <string>
#include <string_view>

// Takes the first character off a text. What is no UTF-8 becomes U+FFFD, a byte at a time.
inline char32_t TakeLetter(std::string_view& text) {
  constexpr char32_t broken = 0xFFFD;
  const auto byte = [&](size_t index) { return static_cast<unsigned char>(text[index]); };
  // The text must not be empty. Leads 0xC0 and 0xC1 could only begin overlong forms, so they count
  // as broken.
  const unsigned char lead = byte(0);
  const size_t length = lead < 0x80   ? 1
                        : lead < 0xC2 ? 0
                        : lead < 0xE0 ? 2
                        : lead < 0xF0 ? 3
                        : lead < 0xF5 ? 4
                                      : 0;
  // Keeps the payload bits of the lead: C3 A9 gives 3, then 3 << 6 | 0x29, which is 0xE9.
  char32_t letter = length == 1 ? lead : lead & (0x7F >> length);
  bool isGood = length > 0 && length <= text.size();
  for (size_t index = 1; isGood && index < length; ++index) {
    isGood = (byte(index) & 0xC0) == 0x80;
    letter = letter << 6 | (byte(index) & 0x3F);
  }
  // Refuses overlong forms, surrogates and what lies beyond Unicode.
  if ((length == 3 && letter < 0x800) || (length == 4 && letter < 0x10000) || letter > 0x10FFFF ||
      (letter >= 0xD800 && letter < 0xE000))
    isGood = false;
  text.remove_prefix(isGood ? length : 1);
  return isGood ? letter : broken;
}

// Steps back over continuation bytes to the lead; an empty text stays empty.
inline void DropLastLetter(std::string& text) {
  size_t last = text.size();
  while (last > 0 && (text[--last] & 0xC0) == 0x80) {
  }
  text.resize(last);
}

inline void AppendLetter(std::string& text, char32_t letter) {
  const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
  if (letter < 0x80) return add(letter);
  if (letter < 0x800) {
    add(0xC0 | letter >> 6);
  } else if (letter < 0x10000) {
    add(0xE0 | letter >> 12);
    add(0x80 | (letter >> 6 & 0x3F));
  } else {
    add(0xF0 | letter >> 18);
    add(0x80 | (letter >> 12 & 0x3F));
    add(0x80 | (letter >> 6 & 0x3F));
  }
  add(0x80 | (letter & 0x3F));
}
