/*
 * Shortens large numbers to their leading groups of four digits with Korean unit signs, and splits
 * text. The BigInteger version of CurrencyString keeps one group, the text version up to two.
 */
#include "framework/VeldanUtil.h"

#include <algorithm>
#include <cstdlib>
#include <iterator>

#include "engine/core/Log.h"

namespace Tandrel {

// Unit 0 stands for ten thousand, and each further one for four more digits.
std::string_view VeldanUtil::GetDivideString(int unit) {
  constexpr std::string_view units[] = {"만", "억", "조", "경", "해", "자", "양", "구",
                                        "간", "정", "재", "극", "항", "아", "나"};
  return unit >= 0 && unit < static_cast<int>(std::size(units)) ? units[unit] : "!";
}

std::string VeldanUtil::CurrencyString(const BigInteger& number) {
  const int groups = (number.DigitCount() - 1) / 4;
  if (groups == 0) return number.ToString();
  // 1234567 has 7 digits, so one full group and 3 leading digits: "123만".
  const int digits = number.DigitCount() - groups * 4;
  return std::to_string(number.LeadingDigits(digits)) + std::string(GetDivideString(groups - 1));
}

void VeldanUtil::LogRest(int number) {
  // Widened first, because the lowest int has no positive counterpart. The loop ends with the
  // group just below the leading one: 2345 for 123456789.
  int64_t units = std::abs(int64_t{number}), rest = -1;
  for (; units >= 10000; units /= 10000) rest = units % 10000;
  if (rest >= 0) Log::Info("under : " + std::to_string(rest));
}

std::string VeldanUtil::CurrencyString(std::string_view text) {
  if (text.empty()) return "0";
  const std::string sign = text.front() == '-' ? "-" : "";
  std::string digits(text.substr(sign.size()));
  // Commas would otherwise count as digits in the grouping.
  std::erase(digits, ',');
  const int length = static_cast<int>(digits.size());
  if (length <= 4) return sign + digits;

  const int groups = (length - 1) / 4;
  const int leading = length - groups * 4;
  std::string next = digits.substr(leading, 4);
  // "0005" becomes "5", so 100050000 reads "1억5만". For "0000" nothing is found, the whole group
  // goes, and its unit is left out too.
  next.erase(0, std::min(next.find_first_not_of('0'), next.size()));
  if (groups > 1 && !next.empty()) next += GetDivideString(groups - 2);
  return sign + digits.substr(0, leading) + std::string(GetDivideString(groups - 1)) + next;
}

// Empty pieces are kept: "a,,b" gives three, and an empty text gives one empty piece.
std::vector<std::string> VeldanUtil::GetSplit(std::string_view origin, char separator) {
  std::vector<std::string> pieces;
  while (true) {
    const auto end = origin.find(separator);
    pieces.emplace_back(origin.substr(0, end));
    if (end == std::string_view::npos) return pieces;
    origin.remove_prefix(end + 1);
  }
}

}  // namespace Tandrel
