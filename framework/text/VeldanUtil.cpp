/*
 * Writes amounts with Korean units and splits texts. Numbers keep their largest unit alone, while
 * texts go to NumberLocalizer and keep two.
 */
#include "framework/text/VeldanUtil.h"

#include <cstdlib>

#include "engine/core/Log.h"
#include "framework/text/NumberLocalizer.h"

namespace Tandrel {

std::string_view VeldanUtil::GetDivideString(int unit) {
  // Unit 0 is 10^4, which NumberLocalizer counts as power 1.
  return unit < 0 ? "!" : NumberLocalizer::GetDivideString(size_t{1} + unit, true);
}

std::string VeldanUtil::CurrencyString(const BigInteger& number) {
  const int groups = (number.DigitCount() - 1) / 4;
  if (groups == 0) return number.ToString();
  const int digits = number.DigitCount() - groups * 4;
  return std::to_string(number.LeadingDigits(digits)) + std::string(GetDivideString(groups - 1));
}

void VeldanUtil::LogRest(int number) {
  int64_t units = std::abs(int64_t{number}), rest = -1;
  // The last remainder taken is the one just below the largest unit: 123456789 leaves 6789, then
  // 2345, and 2345 is logged. Below 10000 rest stays -1 and nothing is logged.
  for (; units >= 10000; units /= 10000) rest = units % 10000;
  if (rest >= 0) Log::Info("under : " + std::to_string(rest));
}

std::string VeldanUtil::CurrencyString(std::string_view text) {
  return NumberLocalizer::ToString(text, true);
}

std::vector<std::string> VeldanUtil::GetSplit(std::string_view origin, char separator) {
  std::vector<std::string> pieces;
  while (true) {
    const auto end = origin.find(separator);
    pieces.emplace_back(origin.substr(0, end));
    // The piece after the last separator is added before returning, so an empty origin gives one
    // empty piece.
    if (end == std::string_view::npos) return pieces;
    origin.remove_prefix(end + 1);
  }
}

}  // namespace Tandrel
