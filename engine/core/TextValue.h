#pragma once

#include <charconv>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Math.h"

// How a person writes a value in a table cell or a template attribute:
//
//   12   -0.5   true   #06d6a0 or #06d6a080   0.5 1   (vectors: with blanks or commas between)
//   Win  (an enumeration's member)            Fire, Water, Wind   (lists: with commas between)
//   none                                      (takes back what a template gives)
//   Ratio:[0.6, 0.4], Time:3                  (what stands in brackets is one piece of a list)
//
// FromText gives false, and leaves the value as it was, for a text that is no such value. Blanks
// around the text do not count, except for texts, which are taken as they stand.

std::string_view Trim(std::string_view text);
// The pieces between the separators, blanks around them removed. An empty text has no pieces.
std::vector<std::string_view> SplitList(std::string_view text, char separator = ',');

template <class T>
concept PlainNumber = (std::integral<T> || std::floating_point<T>)&&!std::same_as<T, bool>;

template <PlainNumber T>
bool FromText(std::string_view text, T& value) {
  text = Trim(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  T parsed;
  const auto end = text.data() + text.size();
  const auto result = std::from_chars(text.data(), end, parsed);
  if (result.ec != std::errc() || result.ptr != end) return false;
  // Words like "inf" and "nan".
  if constexpr (std::floating_point<T>)
    if (!std::isfinite(parsed)) return false;
  value = parsed;
  return true;
}

bool FromText(std::string_view text, bool& value);
bool FromText(std::string_view text, std::string& value);
bool FromText(std::string_view text, Vec2& value);
// Two numbers leave its depth as it is.
bool FromText(std::string_view text, Vec3& value);
bool FromText(std::string_view text, Rect& value);
bool FromText(std::string_view text, Color& value);
// One number for all four edges, two for the sides and for top and bottom, or left, top, right and
// bottom.
bool FromText(std::string_view text, Insets& value);

template <NamedEnum E>
bool FromText(std::string_view text, E& value) {
  const auto parsed = EnumParse<E>(Trim(text));
  if (parsed) value = *parsed;
  return parsed.has_value();
}

template <class T>
concept ListableValue = requires(T& value) {
  FromText(std::string_view(), value);
};

template <ListableValue T>
bool FromText(std::string_view text, std::vector<T>& value) {
  std::vector<T> parsed;
  for (const auto piece : SplitList(text)) {
    T element{};
    if (!FromText(piece, element)) return false;
    parsed.push_back(std::move(element));
  }
  value = std::move(parsed);
  return true;
}

template <ListableValue T>
bool FromText(std::string_view text, std::optional<T>& value) {
  if (Trim(text) == "none") return value.reset(), true;
  T parsed{};
  if (!FromText(text, parsed)) return false;
  value = std::move(parsed);
  return true;
}

// Also the lists and optionals above, which ListableValue is too early to know.
template <class T>
concept TextValue = requires(T& value) {
  FromText(std::string_view(), value);
};

// The shortest text that FromText reads back as the same number.
template <PlainNumber T>
std::string ToText(T value) {
  char buffer[64];
  return {buffer, std::to_chars(buffer, buffer + sizeof(buffer), value).ptr};
}
