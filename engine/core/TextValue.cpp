#include "engine/core/TextValue.h"

namespace {

constexpr std::string_view blanks = " \t\r\n";

// Numbers separated by blanks or commas; exactly as many as there are targets.
bool ReadNumbers(std::string_view text, std::initializer_list<float*> targets) {
  constexpr std::string_view separators = " \t\r\n,";
  std::vector<float> numbers;
  while (true) {
    const auto start = text.find_first_not_of(separators);
    if (start == std::string_view::npos) break;
    text.remove_prefix(start);
    const auto piece = text.substr(0, text.find_first_of(separators));
    float number;
    if (!FromText(piece, number)) return false;
    numbers.push_back(number);
    text.remove_prefix(piece.size());
  }
  if (numbers.size() != targets.size()) return false;
  auto number = numbers.begin();
  for (float* target : targets) *target = *number++;
  return true;
}

}  // namespace

std::string_view Trim(std::string_view text) {
  const auto start = text.find_first_not_of(blanks);
  if (start == std::string_view::npos) return {};
  return text.substr(start, text.find_last_not_of(blanks) - start + 1);
}

std::vector<std::string_view> SplitList(std::string_view text, char separator) {
  std::vector<std::string_view> pieces;
  if (Trim(text).empty()) return pieces;
  while (true) {
    auto end = text.find(separator);
    const auto bracket = text.find('[');
    if (bracket < end && text.find(']', bracket) != std::string_view::npos)
      end = text.find(separator, text.find(']', bracket));
    pieces.push_back(Trim(text.substr(0, end)));
    if (end == std::string_view::npos) return pieces;
    text.remove_prefix(end + 1);
  }
}

bool FromText(std::string_view text, bool& value) {
  text = Trim(text);
  const bool isTrue = text == "true" || text == "1";
  if (!isTrue && text != "false" && text != "0") return false;
  value = isTrue;
  return true;
}

bool FromText(std::string_view text, std::string& value) {
  value = text;
  return true;
}

bool FromText(std::string_view text, Vec2& value) {
  return ReadNumbers(text, {&value.x, &value.y});
}

bool FromText(std::string_view text, Vec3& value) {
  return ReadNumbers(text, {&value.x, &value.y, &value.z}) ||
         ReadNumbers(text, {&value.x, &value.y});
}

bool FromText(std::string_view text, Rect& value) {
  return ReadNumbers(text, {&value.x, &value.y, &value.width, &value.height});
}

bool FromText(std::string_view text, Color& value) {
  text = Trim(text);
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return false;
  text.remove_prefix(1);
  uint32_t bits;
  const auto result = std::from_chars(text.data(), text.data() + text.size(), bits, 16);
  if (result.ec != std::errc() || result.ptr != text.data() + text.size()) return false;
  value = text.size() == 6 ? Color::Hex(bits)
                           : Color::Hex(bits >> 8, static_cast<float>(bits & 255) / 255);
  return true;
}

bool FromText(std::string_view text, Insets& value) {
  float all;
  if (FromText(text, all)) {
    value = {all, all, all, all};
    return true;
  }
  if (Vec2 sides; FromText(text, sides)) {
    value = {sides.x, sides.y, sides.x, sides.y};
    return true;
  }
  return ReadNumbers(text, {&value.left, &value.top, &value.right, &value.bottom});
}
