#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/BigInteger.h"
#include "framework/time/DateTimeUtil.h"

namespace Tandrel {

// Amounts in Korean units of ten thousand, and what is left of a time.
class VeldanUtil {
 public:
  static Date timeNow() { return DateTimeUtil::Now(); }

  // The number in its largest unit, cut: 12345 is "1만".
  static std::string CurrencyString(const BigInteger& number);
  // Tells in the log what was cut from the last unit.
  static std::string CurrencyString(std::same_as<int> auto number) {
    LogRest(number);
    return CurrencyString(BigInteger(number));
  }
  // The two largest groups of a number's decimal text, with their units: "123456789" is
  // "1억2345만".
  static std::string CurrencyString(std::string_view text);
  static std::string CurrencyString(const char* text) {
    return CurrencyString(std::string_view(text));
  }
  // 10^4 is 0, 10^8 is 1 and so on; "!" beyond the largest.
  static std::string_view GetDivideString(int unit);

  // Empty pieces stay.
  static std::vector<std::string> GetSplit(std::string_view origin, char separator);

  static Duration CalcRemainTime(Date startTime, Date endTime) { return endTime - startTime; }
  static Duration CalcRemainTime(Date targetTime) { return targetTime - timeNow(); }
  static int64_t CalcRemainTime(int64_t ticks) { return ticks - timeNow().UtcTicks(); }
  static Duration CalcTime(int64_t seconds) {
    return Duration::OfSeconds(static_cast<double>(seconds));
  }

 private:
  static void LogRest(int number);
};

}  // namespace Tandrel
