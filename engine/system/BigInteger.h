#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <iosfwd>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

// A whole number of any size: gold, damage, prices. Numbers that fit 64 bits cost about as much as
// plain ones.
class BigInteger {
 public:
  BigInteger() = default;
  template <std::integral T>
  requires(!std::same_as<T, bool>) BigInteger(T number) : value(static_cast<int64_t>(number)) {
    if constexpr (std::unsigned_integral<T> && sizeof(T) == sizeof(value))
      if (value < 0) *this = FromUnsigned(number);
  }
  // Drops the fraction. Throws std::domain_error for an infinite number or none.
  explicit BigInteger(double number);

  BigInteger(const BigInteger& other) : value(other.value) {
    if (other.limbs) CopyLimbs(other);
  }
  BigInteger(BigInteger&& other) noexcept
      : value(std::exchange(other.value, 0)), limbs(std::move(other.limbs)) {}
  BigInteger& operator=(BigInteger other) noexcept {
    std::swap(value, other.value);
    std::swap(limbs, other.limbs);
    return *this;
  }

  // Decimal digits, with a sign or without, blanks around them or not. None for anything else.
  static std::optional<BigInteger> Parse(std::string_view text);
  // 1 followed by so many zeros.
  static BigInteger Pow10(int zeros);

  std::string ToString() const;
  // The nearest one.
  double ToDouble() const;
  bool FitsInt64() const { return !limbs; }
  // The nearest one: the largest or smallest 64-bit number stands for all beyond.
  int64_t ToInt64() const { return !limbs ? value : value < 0 ? INT64_MIN : INT64_MAX; }

  // -1, 0 or 1.
  int Sign() const { return (value > 0) - (value < 0); }
  // How many decimal digits it is written with; 1 for zero.
  int DigitCount() const;
  // The number that its first digits make, at most 18 of them, with its sign: 123 for the first
  // three of 123456. All of it when it has no more.
  int64_t LeadingDigits(int count) const;

  // Writes the decimal text and returns its end. There must be room for DigitCount() + 2
  // characters.
  char* WriteTo(char* buffer) const;

  friend BigInteger operator+(const BigInteger& a, const BigInteger& b) {
    int64_t sum;
    if (AreSmall(a, b) && !__builtin_add_overflow(a.value, b.value, &sum)) return sum;
    return Add(a, b);
  }
  friend BigInteger operator-(const BigInteger& a, const BigInteger& b) {
    int64_t difference;
    if (AreSmall(a, b) && !__builtin_sub_overflow(a.value, b.value, &difference)) return difference;
    return Subtract(a, b);
  }
  friend BigInteger operator*(const BigInteger& a, const BigInteger& b) {
    int64_t product;
    if (AreSmall(a, b) && !__builtin_mul_overflow(a.value, b.value, &product)) return product;
    return Multiply(a, b);
  }
  // Drops the fraction. Throws std::domain_error for a division by zero.
  friend BigInteger operator/(const BigInteger& a, const BigInteger& b) {
    if (AreSmall(a, b) && b.value > 0) return a.value / b.value;
    return Divide(a, b);
  }
  // What operator/ leaves over, with the sign of `a`.
  friend BigInteger operator%(const BigInteger& a, const BigInteger& b) {
    if (AreSmall(a, b) && b.value > 0) return a.value % b.value;
    return Remainder(a, b);
  }
  BigInteger operator-() const { return 0 - *this; }

  BigInteger& operator+=(const BigInteger& other) { return *this = *this + other; }
  BigInteger& operator-=(const BigInteger& other) { return *this = *this - other; }
  BigInteger& operator*=(const BigInteger& other) { return *this = *this * other; }
  BigInteger& operator/=(const BigInteger& other) { return *this = *this / other; }
  BigInteger& operator%=(const BigInteger& other) { return *this = *this % other; }

  friend bool operator==(const BigInteger& a, const BigInteger& b) { return (a <=> b) == 0; }
  friend std::strong_ordering operator<=>(const BigInteger& a, const BigInteger& b) {
    if (AreSmall(a, b)) return a.value <=> b.value;
    return Compare(a, b) <=> 0;
  }

  friend std::ostream& operator<<(std::ostream& stream, const BigInteger& number);

 private:
  struct View;
  struct Result;

  static bool AreSmall(const BigInteger& a, const BigInteger& b) { return !a.limbs && !b.limbs; }
  static BigInteger FromUnsigned(uint64_t number);
  // Without a copy; those too large to be kept ready are made in the room given.
  static const BigInteger& Power(int zeros, BigInteger& room);
  static BigInteger Add(const BigInteger& a, const BigInteger& b);
  static BigInteger Subtract(const BigInteger& a, const BigInteger& b);
  static BigInteger Multiply(const BigInteger& a, const BigInteger& b);
  static BigInteger Divide(const BigInteger& a, const BigInteger& b);
  static BigInteger Remainder(const BigInteger& a, const BigInteger& b);
  static int Compare(const BigInteger& a, const BigInteger& b);
  void CopyLimbs(const BigInteger& other);

  // The number itself where it fits. Otherwise the limbs hold its magnitude, lowest first, and this
  // how many they are, negative for a negative number.
  int64_t value = 0;
  std::unique_ptr<uint64_t[]> limbs;
};

// For tables and templates.
bool FromText(std::string_view text, BigInteger& value);
