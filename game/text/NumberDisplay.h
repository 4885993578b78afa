#pragma once

#include <concepts>
#include <string>
#include <string_view>

#include "engine/system/BigInteger.h"
#include "framework/stats/StatusCalculationType.h"
#include "framework/text/E_DisplayType.h"

namespace Tandrel {

class StatusInfo;

// Numbers as players read them, and the few sums that mix whole numbers of any size with fractions.
class NumberDisplay {
 public:
  // One less than the number of digits before the point.
  static int GetDigit(const BigInteger& number) { return number.DigitCount() - 1; }
  static int GetDigit(std::floating_point auto number) { return GetDigit(BigInteger(number)); }
  // "" below 1000, then K, M, G, T, P, E, Z and Y.
  static std::string_view GetUnitByDigit(int digit);

  // How screens write an amount: three digits and a unit, cut, not rounded: 1.00K, 12.3M, 456G.
  // Nothing and less is "0".
  static std::string Divided(const BigInteger& number);
  static std::string Divided(std::floating_point auto number) { return Divided(Rounded(number)); }
  // To the last one, "9,876,543", as long as that stays legible in a counter.
  static std::string Counted(const BigInteger& number);
  // The same by other names.
  static std::string CalcDividedString(const auto& number) { return Divided(number); }
  static std::string ToDividedString(const BigInteger& number) { return Divided(number); }
  static std::string GetDividedString(const BigInteger& number) { return Divided(number); }

  static std::string GetString(double number, E_DisplayType type);
  // With the sign of how it counts: "+ 12%".
  static std::string GetStatusValueString(double value, E_DisplayType displayType,
                                          Orvik::StatusCalculationType prefixSymbolType);
  // The stat's value as its display row wants it: "+12%".
  static std::string ToStatusValueString(const StatusInfo& data);

  static double Multiply(const BigInteger& number, double decimalNumber) {
    return number.ToDouble() * decimalNumber;
  }
  static int64_t MultiplyWithDouble(int64_t number, double factor);
  // The factor counts to five decimals. One that is no number changes nothing, and is logged.
  static BigInteger MultiplyWithDouble(const BigInteger& number, double factor);
  template <class... Factors>
  static BigInteger MultiplyWithFloat(const BigInteger& number, double first, Factors... others) {
    return number * InFixedPoint((first * ... * others)) / fixedPoint;
  }
  static double MultiplyWithOutDouble(double a, double b) { return a * b; }
  template <class... Factors>
  static float MultiplyWithOutFloat(int64_t number, double first, Factors... others) {
    return static_cast<float>((number * InFixedPoint((first * ... * others))).ToDouble()) /
           static_cast<float>(fixedPoint);
  }

  // a / b to five decimals.
  static double GetFloat(const BigInteger& a, const BigInteger& b);
  // 0 for a division by 0.
  static float GetFloat(int64_t a, int64_t b);
  static BigInteger GetDivide(const BigInteger& a, const BigInteger& b) { return a / b; }
  static BigInteger GetDivide(const BigInteger& a, double divisor);

  // From low up to but not including high.
  static int64_t GetRandomValue(int64_t low, int64_t high);

 private:
  static constexpr int fixedPoint = 100'000;
  static BigInteger InFixedPoint(double factor) { return BigInteger(factor * fixedPoint); }
  // The nearest whole number, halves away from zero. What is no number is nothing; what is beyond
  // all numbers is the largest.
  static BigInteger Rounded(double number);
};

}  // namespace Tandrel
