/*
 * Writes numbers as short texts and multiplies or divides big whole numbers by fractions. Texts
 * for stats pass through GetString, which sends big numbers to Divided and gives other types a
 * pattern, while PrefixSymbol supplies the sign in front. Much of the arithmetic scales a fraction
 * up to a whole number, works in BigInteger and scales back, so decimals beyond the scale are
 * lost.
 */
#include "game/text/NumberDisplay.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/system/Format.h"
#include "engine/system/Numbers.h"
#include "engine/system/Random.h"
#include "game/stats/StatusInfo.h"
#include "tables/common/DB_DataStatusFinal.h"

namespace Tandrel {

namespace {

std::string_view PrefixSymbol(Orvik::StatusCalculationType type) {
  switch (type) {
    case Orvik::StatusCalculationType::adder:
      return "+";
    case Orvik::StatusCalculationType::subtractor:
      return "-";
    case Orvik::StatusCalculationType::multiplier:
      return "x";
    case Orvik::StatusCalculationType::divider:
      return "÷";
    default:
      return "";
  }
}

// BigNumber has no pattern here, since GetString deals with it before it asks.
std::string_view Pattern(E_DisplayType type) {
  switch (type) {
    case E_DisplayType::Integer:
      return "N0";
    case E_DisplayType::Float:
      return "0.#";
    case E_DisplayType::SecondFloat:
      return "0.##";
    case E_DisplayType::ThirdFloat:
      return "0.###";
    case E_DisplayType::IntegerPercentage:
      return "0%";
    case E_DisplayType::Percentage:
    case E_DisplayType::SecondPercentage:
      return "0.##%";
    case E_DisplayType::ThirdPercentage:
      return "0.###%";
    case E_DisplayType::FourthPercentage:
      return "0.####%";
    case E_DisplayType::FifthPercentage:
      return "0.#####%";
    default:
      return "";
  }
}

}  // namespace

// NaN is tested for first because clamp would let it through. Infinities are brought to the
// largest finite double, which still has a whole number to stand for it.
BigInteger NumberDisplay::Rounded(double number) {
  constexpr double largest = std::numeric_limits<double>::max();
  return std::isnan(number) ? 0 : BigInteger(std::round(std::clamp(number, -largest, largest)));
}

// Each unit spans three digits: 12,345 has digit 4, and 4 / 3 gives 1, which is K. The clamp keeps
// the index inside the list.
std::string_view NumberDisplay::GetUnitByDigit(int digit) {
  constexpr std::string_view units[] = {"", "K", "M", "G", "T", "P", "E", "Z", "Y"};
  return units[std::clamp(digit / 3, 0, 8)];
}

std::string NumberDisplay::Divided(const BigInteger& number) {
  if (number.Sign() <= 0) return "0";
  const int digit = GetDigit(number);
  if (digit < 3) return number.ToString();
  std::string text = std::to_string(number.LeadingDigits(3));
  // For 12,345 the leading digits are 123 and digit is 4, so two stand before the point: 12.3K.
  // For 456,789 all three do, and no point is set: 456K.
  const int beforePoint = digit % 3 + 1;
  if (beforePoint < 3) text.insert(beforePoint, ".");
  return text += GetUnitByDigit(digit);
}

std::string NumberDisplay::Counted(const BigInteger& number) {
  constexpr int mostDigits = 7;
  // 9,999,999 is still written out, while 10,000,000 becomes 10.0M.
  return number.DigitCount() > mostDigits ? Divided(number) : FormatNumber(number, "#,##0");
}

std::string NumberDisplay::GetString(double number, E_DisplayType type) {
  // The number is rounded to a whole one before its digits are cut: 1234.5 becomes 1235 and reads
  // 1.23K.
  if (type == E_DisplayType::BigNumber) return Divided(number);
  return FormatNumber(number, Pattern(type));
}

std::string NumberDisplay::GetStatusValueString(double value, E_DisplayType displayType,
                                                Orvik::StatusCalculationType prefixSymbolType) {
  std::string text(PrefixSymbol(prefixSymbolType));
  if (!text.empty()) text += ' ';
  return text += GetString(value, displayType);
}

// Sets no space after the sign, unlike GetStatusValueString, and takes the stat's value as it
// stands, without a new calculation.
std::string NumberDisplay::ToStatusValueString(const StatusInfo& data) {
  return std::string(PrefixSymbol(data.statusFinal->displayPrefixSymbol())) +
         GetString(data.value, data.statusFinal->displayType());
}

// Rounds down, so 7 times 0.5 gives 3. The way through double is exact only for numbers up to
// 2^53.
int64_t NumberDisplay::MultiplyWithDouble(int64_t number, double factor) {
  return ToInt64(std::floor(static_cast<double>(number) * factor));
}

BigInteger NumberDisplay::MultiplyWithDouble(const BigInteger& number, double factor) {
  try {
    // A factor above 100,000 is converted as it is. Others are scaled to keep five decimals: 1000
    // times 1.5 becomes 1000 * 150,000 / 100,000.
    if (factor > fixedPoint) return number * BigInteger(factor);
    return MultiplyWithFloat(number, factor);
  } catch (const std::domain_error& error) {
    Log::Error(number.ToString() + " cannot be multiplied: " + error.what());
    return number;
  }
}

double NumberDisplay::GetFloat(const BigInteger& a, const BigInteger& b) {
  // Scaled before the division, which drops fractions: 1 / 3 becomes 33,333 and then 0.33333. b
  // must not be 0 here; the version for int64_t tests for that itself.
  return (a * fixedPoint / b).ToDouble() / fixedPoint;
}

float NumberDisplay::GetFloat(int64_t a, int64_t b) {
  return b == 0 ? 0 : static_cast<float>(GetFloat(BigInteger(a), BigInteger(b)));
}

BigInteger NumberDisplay::GetDivide(const BigInteger& a, double divisor) {
  constexpr int64_t scale = 1'000'000'000;
  // Both sides are scaled alike, so 10 / 2.5 becomes 10,000,000,000 / 2,500,000,000 and gives 4.
  // The divisor has to be at least a billionth, or nothing whole is left of it.
  return a * scale / BigInteger(divisor * static_cast<double>(scale));
}

int64_t NumberDisplay::GetRandomValue(int64_t low, int64_t high) {
  return Random::Int64(low, high);
}

}  // namespace Tandrel
