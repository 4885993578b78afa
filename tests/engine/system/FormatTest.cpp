/*
 * Checks how numbers are written by pattern, and how the numbered gaps of a text are filled.
 * Rounding is expected to follow the decimal digits a person sees, not the binary value behind
 * them. Integers must keep their digits at full length, and a faulty pattern or gap must still
 * give some text instead of failing.
 */
#include <gtest/gtest.h>

#include <charconv>
#include <cmath>

#include "engine/system/BigInteger.h"
#include "engine/system/Format.h"

ENUM(Weather, Sun = 1, Rain = 2)

namespace {

TEST(Format, WritesNumbersAsPeopleExpect) {
  // Halves are rounded away from zero on the shortest decimal text. The double 2.675 lies slightly
  // below that number, yet becomes 2.68. A result that rounds to zero loses its minus sign, and an
  // unknown pattern gives the plain number.
  const struct {
    double value;
    const char* pattern;
    const char* text;
  } cases[] = {
      {0.125, "0.##%", "12.5%"},
      {0.126, "0%", "13%"},
      {0.1234567, "0.#####%", "12.34567%"},
      {0.07, "0.##%", "7%"},  // 7.000000000000001 when multiplied as a double
      {2.675, "0.##", "2.68"},
      {1.005, "F2", "1.01"},
      {1234.5, "N0", "1,235"},
      {-1234567.891, "N2", "-1,234,567.89"},
      {999999.5, "N0", "1,000,000"},
      {9.96, "0.#", "10"},
      {0.5, "F0", "1"},
      {0.49, "F0", "0"},
      {0.05, "0.#", "0.1"},
      {0.005, "0.#", "0"},
      {3, "F3", "3.000"},
      {12, "0.0##", "12.0"},
      {-0.001, "0.##", "0"},
      {-0.0, "", "0"},
      {0, "#,##0", "0"},
      {999, "#,##0", "999"},
      {1000, "#,##0", "1,000"},
      {1.5, "+0.# s", "+1.5 s"},
      {7, "d2", "07"},
      {-7, "d2", "-07"},
      {123, "d2", "123"},
      {1e23, "F0", "100000000000000000000000"},
      {100000, "", "100000"},
      {0.1 + 0.2, "", "0.30000000000000004"},
      {1.5e300, "", "1.5e300"},
      {1e-7, "", "1e-7"},
      {-2e-9, "", "-2e-9"},
      {INFINITY, "N0", "Infinity"},
      {1.5, "what", "1.5"},
  };
  for (const auto& [value, pattern, text] : cases)
    EXPECT_EQ(FormatNumber(value, pattern), text) << value << " as " << pattern;
}

TEST(Format, WritesTheShortestTextThatReadsBack) {
  // The smallest and largest doubles, and numbers near the limits of what a double holds exactly.
  for (const double value : {5e-324, 1.7976931348623157e308, 1.0 / 3, 123456789012345680000.0,
                             9007199254740993.0, 0.00001234, 1e21, 1e22}) {
    const std::string text = FormatNumber(value, "");
    double back = 0;
    std::from_chars(text.data(), text.data() + text.size(), back);
    EXPECT_EQ(back, value) << text;
  }
  // A float has fewer digits than the double it would turn into.
  EXPECT_EQ(FormatNumber(0.1f, ""), "0.1");
  // Widened to a double this is about 2.67499995, which would round down to 2.67.
  EXPECT_EQ(FormatNumber(2.675f, "0.##"), "2.68");
}

TEST(Format, WritesEveryDigitOfAnInteger) {
  const BigInteger amount = *BigInteger::Parse("-123456789012345678901234567890");
  EXPECT_EQ(FormatNumber(amount, ""), "-123456789012345678901234567890");
  EXPECT_EQ(FormatNumber(amount, "N0"), "-123,456,789,012,345,678,901,234,567,890");
  EXPECT_EQ(FormatNumber(amount, "F2"), "-123456789012345678901234567890.00");
  // A detour through a double would spoil the digits after about the seventeenth.
  EXPECT_EQ(FormatNumber(BigInteger::Pow10(300), "F0"), BigInteger::Pow10(300).ToString());
  // INT64_MIN has no positive counterpart in int64_t, so dropping the sign before grouping the
  // digits would overflow.
  EXPECT_EQ(FormatNumber(INT64_MIN, "#,##0"), "-9,223,372,036,854,775,808");
  EXPECT_EQ(FormatNumber(UINT64_MAX, "F0"), "18446744073709551615");
}

TEST(Format, FillsTheGapsOfAText) {
  const std::string name = "Veldan";
  EXPECT_EQ(Format("{0}/{1}", 3, 10), "3/10");
  EXPECT_EQ(Format("{1} {0} {1}", "b", name), "Veldan b Veldan");
  EXPECT_EQ(Format("{0}:{1:d2}:{2:d2}", 1, 2, 30), "1:02:30");
  EXPECT_EQ(Format("+{0:0.##%} {1:N0} {2}", 0.5f, BigInteger(12345), Weather::Rain),
            "+50% 12,345 Rain");
  // A value without a name in its enum is written as its number.
  EXPECT_EQ(Format("{0} {1}", static_cast<Weather>(9), true), "9 True");
  // Doubled braces stand for one: {{ gives {, then {0} gives 5, then }} gives }.
  EXPECT_EQ(Format("{{{0}}} {{0}}", 5), "{5} {0}");
}

TEST(Format, LeavesWhatItCannotFill) {
  // With a single argument, 0 is the one valid index; text with other gaps comes back unchanged.
  for (const char* text : {"{1}", "{", "}", "{0", "{x}", "{-1}", "{}", "{99999999999999999999}",
                           "{1:0.#}", "a } b { c"})
    EXPECT_EQ(Format(text, 5), text);
  // A stray brace does not keep the gap behind it from being filled.
  EXPECT_EQ(Format("{ {0}", 5), "{ 5");
  EXPECT_EQ(Format("no place", 1, 2), "no place");
  EXPECT_EQ(Format("{0}"), "{0}");
  EXPECT_EQ(Format("{0}!", static_cast<const char*>(nullptr)), "!");
}

}  // namespace
