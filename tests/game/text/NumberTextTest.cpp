#include <gtest/gtest.h>

#include <cmath>
#include <limits>

#include "engine/core/Log.h"
#include "framework/text/VeldanUtil.h"
#include "game/stats/StatusInfo.h"
#include "game/text/NumberDisplay.h"

using Tandrel::NumberDisplay;
using Tandrel::VeldanUtil;
using Kind = Orvik::StatusCalculationType;

TEST(NumberTexts, BigNumbersShowThreeDigitsAndAUnit) {
  const struct {
    BigInteger number;
    const char* text;
  } cases[] = {{0, "0"},
               {-5, "0"},
               {999, "999"},
               {1000, "1.00K"},
               {1999, "1.99K"},
               {12345, "12.3K"},
               {123456, "123K"},
               {1234567, "1.23M"},
               {999'999'999'999'999'999, "999P"},
               {std::numeric_limits<int64_t>::max(), "9.22E"},
               {BigInteger::Pow10(24), "1.00Y"},
               {BigInteger::Pow10(27), "1.00Y"},
               {BigInteger::Pow10(26) - 1, "99.9Y"}};
  for (const auto& one : cases)
    EXPECT_EQ(NumberDisplay::ToDividedString(one.number), one.text) << one.number;
  EXPECT_EQ(NumberDisplay::CalcDividedString(int64_t{999'999'999'999'999'999}), "999P");
  EXPECT_EQ(NumberDisplay::CalcDividedString(999.4), "999");
  EXPECT_EQ(NumberDisplay::CalcDividedString(999999.7), "1.00M");
  EXPECT_EQ(NumberDisplay::CalcDividedString(0.2), "0");
  EXPECT_EQ(NumberDisplay::CalcDividedString(std::numeric_limits<double>::quiet_NaN()), "0");
  EXPECT_EQ(NumberDisplay::CalcDividedString(std::numeric_limits<double>::infinity()), "179Y");
}

TEST(NumberTexts, StatsShowInTheirFormatWithTheirSign) {
  const struct {
    double value;
    E_DisplayType type;
    const char* text;
  } cases[] = {{1234.5, E_DisplayType::Integer, "1,235"},
               {2.55, E_DisplayType::Float, "2.6"},
               {0.5, E_DisplayType::Percentage, "50%"},
               {0.126, E_DisplayType::IntegerPercentage, "13%"},
               {0.12345, E_DisplayType::FifthPercentage, "12.345%"},
               {1.23456, E_DisplayType::ThirdFloat, "1.235"},
               {12345, E_DisplayType::BigNumber, "12.3K"},
               {0.25, E_DisplayType::None, "0.25"}};
  for (const auto& one : cases)
    EXPECT_EQ(NumberDisplay::GetString(one.value, one.type), one.text) << EnumName(one.type);
  const auto text = [](Kind kind) {
    return NumberDisplay::GetStatusValueString(5, E_DisplayType::Integer, kind);
  };
  EXPECT_EQ(text(Kind::adder), "+ 5");
  EXPECT_EQ(text(Kind::divider), "÷ 5");
  EXPECT_EQ(text(Kind::set), "5");
}

TEST(NumberTexts, MixedSumsAreRightToTheLastDigit) {
  EXPECT_EQ(NumberDisplay::MultiplyWithDouble(int64_t{100}, 1.15), 114);
  EXPECT_EQ(NumberDisplay::MultiplyWithDouble(BigInteger(7), 0.5), 3);
  EXPECT_EQ(NumberDisplay::MultiplyWithDouble(BigInteger(7), 100000.9), 700000);
  EXPECT_EQ(
      NumberDisplay::MultiplyWithDouble(*BigInteger::Parse("1500000000000000000000000"), 0.333)
          .ToString(),
      "499500000000000000000000");
  EXPECT_EQ(NumberDisplay::MultiplyWithFloat(BigInteger(1000), 1.5, 2.0, 0.5), 1500);
  EXPECT_FLOAT_EQ(NumberDisplay::MultiplyWithOutFloat(4'000'000'000'000'000'000, 3.0, 0.5), 6e18f);
  EXPECT_FLOAT_EQ(NumberDisplay::GetFloat(30000, 60000), 0.5f);
  EXPECT_FLOAT_EQ(NumberDisplay::GetFloat(int64_t{3'000'000'000'000'000}, 4'000'000'000'000'000),
                  0.75f);
  EXPECT_EQ(NumberDisplay::GetFloat(3, 0), 0);
  EXPECT_DOUBLE_EQ(NumberDisplay::GetFloat(BigInteger(1), BigInteger(3)), 0.33333);
  EXPECT_EQ(NumberDisplay::GetDivide(BigInteger(300000), BigInteger(1)), 300000);
  EXPECT_EQ(NumberDisplay::GetDivide(BigInteger(100), 0.5), 200);

  LogCapture log;
  EXPECT_EQ(NumberDisplay::MultiplyWithDouble(BigInteger(7), std::nan("")), 7);
  EXPECT_EQ(log.Count(LogLevel::Error), 1);
}

TEST(NumberTexts, CurrenciesCountInTenThousands) {
  const struct {
    BigInteger number;
    const char* text;
  } cases[] = {{9999, "9999"},
               {10000, "1만"},
               {-20000, "-2만"},
               {99999999, "9999만"},
               {123456789, "1억"},
               {std::numeric_limits<int64_t>::max(), "922경"},
               {BigInteger::Pow10(60), "1나"},
               {BigInteger::Pow10(64), "1!"}};
  for (const auto& one : cases)
    EXPECT_EQ(VeldanUtil::CurrencyString(one.number), one.text) << one.number;
  LogCapture log;
  EXPECT_EQ(VeldanUtil::CurrencyString(-123456789), "-1억");
  EXPECT_TRUE(log.Has(LogLevel::Info, "under : 2345"));
  EXPECT_EQ(VeldanUtil::CurrencyString(int64_t{20'000'000'000'000'000}), "2경");
  const struct {
    const char* number;
    const char* text;
  } texts[] = {{"", "0"},
               {"1,234", "1234"},
               {"123456789", "1억2345만"},
               {"12345678", "1234만5678"},
               {"12,340,000", "1234만"},
               {"-100000000", "-1억"},
               {"12340056", "1234만56"},
               {"1234567890123", "1조2345억"}};
  for (const auto& one : texts)
    EXPECT_EQ(VeldanUtil::CurrencyString(one.number), one.text) << one.number;
}
