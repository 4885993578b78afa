/*
 * Checks arithmetic on whole numbers far beyond 64 bits, and the clamping conversions of plain
 * numbers. The cases crowd around INT64_MIN and INT64_MAX, because a value has to leave that range
 * and come back without a visible seam. Large results are mostly compared as decimal text, small
 * ones by value. The tests share nothing but a helper that turns a literal into a number.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <stdexcept>

#include "engine/core/TextValue.h"
#include "engine/system/BigInteger.h"
#include "engine/system/Numbers.h"

namespace {

// Throws on text that does not parse, so a mistyped literal fails its test instead of passing as
// some number.
BigInteger Big(std::string_view text) { return BigInteger::Parse(text).value(); }

TEST(BigInteger, CalculatesAcrossTheEdgeOf64Bits) {
  const BigInteger largest = INT64_MAX, smallest = INT64_MIN;
  EXPECT_EQ((largest + 1).ToString(), "9223372036854775808");
  EXPECT_EQ((smallest - 1).ToString(), "-9223372036854775809");
  // The quotient 2^63 is one more than INT64_MAX. On int64_t this division is undefined, and so is
  // the remainder below.
  EXPECT_EQ((smallest / -1).ToString(), "9223372036854775808");
  EXPECT_EQ(smallest % -1, 0);
  EXPECT_EQ((largest * largest).ToString(), "85070591730234615847396907784232501249");
  EXPECT_EQ(BigInteger(UINT64_MAX).ToString(), "18446744073709551615");
  EXPECT_EQ(-smallest, largest + 1);

  // Back again: equal numbers are equal however they came about.
  const BigInteger back = largest + 1 - 1;
  EXPECT_TRUE(back.FitsInt64());
  EXPECT_EQ(back, largest);
  EXPECT_EQ((largest * largest) / largest, largest);
}

TEST(BigInteger, DivisionDropsTheFraction) {
  // 10^33 despite its name. With a scale of 1 the operands fit into 64 bits, with this one they do
  // not, and both must follow the same rules.
  const BigInteger thousand = BigInteger::Pow10(33);
  for (const BigInteger& scale : {BigInteger(1), thousand}) {
    EXPECT_EQ(7 * scale / (2 * scale), 3);
    // -7 / 2 is -3.5 and is cut towards zero to -3. The remainder takes the sign of the dividend:
    // -7 - (-3 * 2) = -1.
    EXPECT_EQ(-7 * scale / (2 * scale), -3);
    EXPECT_EQ(7 * scale / (-2 * scale), -3);
    EXPECT_EQ(-7 * scale % (2 * scale), -1 * scale);
    EXPECT_EQ(7 * scale % (-2 * scale), 1 * scale);
    EXPECT_THROW(scale / 0, std::domain_error);
    EXPECT_THROW(scale % 0, std::domain_error);
  }
}

TEST(BigInteger, OrdersLargeAndSmall) {
  // Strictly ascending, so comparing two indexes gives the expected order of their values. 10^19
  // lies just above INT64_MAX.
  const BigInteger ordered[] = {
      -BigInteger::Pow10(40), -BigInteger::Pow10(20), INT64_MIN, -1, 0, INT64_MAX,
      BigInteger::Pow10(19),  BigInteger::Pow10(40)};
  for (size_t i = 0; i < std::size(ordered); ++i)
    for (size_t j = 0; j < std::size(ordered); ++j)
      EXPECT_EQ(ordered[i] <=> ordered[j], i <=> j) << ordered[i] << " and " << ordered[j];
}

TEST(BigInteger, ReadsDecimalText) {
  for (const char* text : {"0", "-5", "9223372036854775807", "9223372036854775808",
                           "-123456789012345678901234567890"}) {
    EXPECT_EQ(Big(text).ToString(), text);
    EXPECT_EQ(Big(std::string(" \t") + text + "\n").ToString(), text);
  }
  EXPECT_EQ(Big("+12"), 12);
  EXPECT_EQ(Big("-000000000000000000000000000000"), 0);
  for (const char* text : {"", " ", "-", "+", "+-5", "--5", "12x", "1 2", "1.5", "1e5", "0x10"})
    EXPECT_FALSE(BigInteger::Parse(text)) << text;

  BigInteger cell = 7;
  // A failed read must leave its target as it was.
  EXPECT_FALSE(FromText("seven", cell));
  EXPECT_EQ(cell, 7);
}

TEST(BigInteger, ComesFromAndGoesToOtherNumbers) {
  EXPECT_EQ(BigInteger(-2.9), -2);
  EXPECT_EQ(BigInteger(0x1p63).ToString(), "9223372036854775808");
  // 1e30 is not exactly 10^30 as a double; the digits are those of the double itself.
  EXPECT_EQ(BigInteger(1e30).ToString(), "1000000000000000019884624838656");
  EXPECT_THROW(BigInteger(std::nan("")), std::domain_error);
  EXPECT_THROW(BigInteger(-INFINITY), std::domain_error);

  // The nearest double, as the same digits read as a double are.
  for (const char* text : {"10000000000000000000000000", "-18446744073709551615",
                           "9007199254740993000000000001", "36893488147419107329"})
    EXPECT_EQ(Big(text).ToDouble(), std::stod(text)) << text;
  // 10^400 is beyond the largest double, about 1.8e308.
  EXPECT_EQ(BigInteger::Pow10(400).ToDouble(), INFINITY);

  EXPECT_EQ(BigInteger::Pow10(30).ToInt64(), INT64_MAX);
  EXPECT_EQ((-BigInteger::Pow10(30)).ToInt64(), INT64_MIN);
}

TEST(BigInteger, KnowsItsDigits) {
  for (int zeros = 0; zeros < 200; ++zeros) {
    const BigInteger power = BigInteger::Pow10(zeros);
    ASSERT_EQ(power.DigitCount(), zeros + 1);
    ASSERT_EQ((-power).DigitCount(), zeros + 1);
    // 10^3 - 1 = 999 has three digits. For zeros = 0 the value is 0, which still counts as one
    // digit.
    ASSERT_EQ((power - 1).DigitCount(), std::max(zeros, 1));
  }
  const BigInteger amount = Big("123456789012345678901234567890");
  EXPECT_EQ(amount.LeadingDigits(3), 123);
  EXPECT_EQ((-amount).LeadingDigits(18), -123456789012345678);
  EXPECT_EQ(BigInteger(12).LeadingDigits(3), 12);
}

TEST(BigInteger, CopiesAreIndependent) {
  BigInteger gold = BigInteger::Pow10(30);
  BigInteger before = gold;
  // Both operands are the same object, so it is read while it is being changed.
  gold += gold;
  EXPECT_EQ(before, BigInteger::Pow10(30));
  before = std::move(gold);
  EXPECT_EQ(before, 2 * BigInteger::Pow10(30));
  before = before;
  EXPECT_EQ(before, 2 * BigInteger::Pow10(30));
}

TEST(Numbers, StayInTheirRange) {
  EXPECT_EQ(ToInt32(-2.9), -2);
  EXPECT_EQ(ToInt32(1e10), INT32_MAX);
  EXPECT_EQ(ToInt32(-1e10), INT32_MIN);
  EXPECT_EQ(ToInt32(std::nan("")), 0);
  EXPECT_EQ(ToInt64(0x1p63), INT64_MAX);
  EXPECT_EQ(ToInt64(-0x1p63), INT64_MIN);
  // The literal is 2^53 + 1, which no double can hold; it is already rounded to the even neighbour
  // before the call.
  EXPECT_EQ(ToInt64(9007199254740993.0), 9007199254740992);
  EXPECT_EQ(WrapAdd(INT32_MAX, 1), INT32_MIN);
  EXPECT_EQ(WrapAdd(INT64_MIN, -1), INT64_MAX);
}

}  // namespace
