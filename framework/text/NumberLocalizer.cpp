/*
 * Shortens a number's decimal text to its two highest groups of four digits, cut and not rounded.
 * ToString works on the text itself, so the number need not fit an integer type, and takes the
 * units from GetDivideString.
 */
#include "framework/text/NumberLocalizer.h"

#include <algorithm>
#include <array>

namespace {

constexpr std::array<std::string_view, 16> koreanUnits = {
    "", "만", "억", "조", "경", "해", "자", "양", "구", "간", "정", "재", "극", "항", "아", "나"};
constexpr std::string_view letterUnits = "ABCDEFGHIJKLMNO";

}  // namespace

std::string_view NumberLocalizer::GetDivideString(size_t power, bool inKorean) {
  if (power >= koreanUnits.size()) return "!";
  if (inKorean) return koreanUnits[power];
  return power == 0 ? "" : letterUnits.substr(power - 1, 1);
}

std::string NumberLocalizer::ToString(std::string_view digits, bool inKorean) {
  if (digits.empty()) return "0";
  std::string text(digits);
  std::erase(text, ',');
  const std::string sign = text.starts_with('-') ? "-" : "";
  text.erase(0, sign.size());
  if (text.size() < 5) return sign + text;

  // "123456789" has 9 digits: highest is 2, leadingSize 1, leading "1" and next "2345".
  const size_t highest = (text.size() - 1) / 4;
  const size_t leadingSize = text.size() - highest * 4;
  const std::string leading = text.substr(0, leadingSize);
  std::string next = text.substr(leadingSize, 4);
  // "0005" becomes "5"; "0000" becomes empty, and its unit is then left out.
  next.erase(0, std::min(next.find_first_not_of('0'), next.size()));

  std::string result = sign + leading;
  result += GetDivideString(highest, inKorean);
  if (!next.empty()) (result += next) += GetDivideString(highest - 1, inKorean);
  return result;
}
