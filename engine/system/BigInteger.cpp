/*
 * Does with GMP what does not fit 64 bits. The operators in the header try plain arithmetic first
 * and come here when it overflows, when an operand has limbs, or when a divisor is not positive.
 * Then a View lends each operand to GMP, a Result receives the answer, and Take turns it back into
 * a BigInteger. Take uses limbs only for what does not fit, and FitsInt64, ToInt64 and the
 * comparisons rely on that.
 */
#include "engine/system/BigInteger.h"

#include <gmp.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>
#include <ostream>
#include <stdexcept>
#include <vector>

#include "engine/core/TextValue.h"

static_assert(sizeof(mp_limb_t) == sizeof(uint64_t));

// What the library reads of a number, without a copy.
struct BigInteger::View {
  // Borrows the limbs, so the number must outlive the view and stay unchanged. GMP must not write
  // to or clear it.
  explicit View(const BigInteger& number) {
    if (number.limbs) {
      mpz_roinit_n(view, reinterpret_cast<const mp_limb_t*>(number.limbs.get()), number.value);
    } else {
      // Negated as unsigned, so that the smallest 64-bit number gives 2^63 without overflow. Its
      // sign goes in as the limb count below, and zero has none.
      small = number.value < 0 ? -static_cast<mp_limb_t>(number.value) : number.value;
      mpz_roinit_n(view, &small, number.Sign());
    }
  }
  View(const View&) = delete;
  operator mpz_srcptr() const { return view; }

  mp_limb_t small = 0;
  mpz_t view;
};

// What the library writes to.
struct BigInteger::Result {
  Result() { mpz_init(number); }
  ~Result() { mpz_clear(number); }
  Result(const Result&) = delete;
  operator mpz_ptr() { return number; }

  BigInteger Take() const {
    BigInteger taken;
    if (mpz_fits_slong_p(number)) {
      taken.value = mpz_get_si(number);
    } else {
      const size_t count = mpz_size(number);
      taken.limbs = std::make_unique_for_overwrite<uint64_t[]>(count);
      std::copy_n(mpz_limbs_read(number), count, taken.limbs.get());
      // 2^64 has the limbs 0 and 1, so its value is 2; for -2^64 it is -2.
      taken.value = mpz_sgn(number) * static_cast<int64_t>(count);
    }
    return taken;
  }

  mpz_t number;
};

BigInteger::BigInteger(double number) {
  if (!std::isfinite(number))
    throw std::domain_error("no whole number can be made of " + std::to_string(number));
  // -2^63 would fit but takes the long way; Take makes it small again.
  if (std::abs(number) < 0x1p63) {
    value = static_cast<int64_t>(number);
  } else {
    Result result;
    mpz_set_d(result, number);
    *this = result.Take();
  }
}

BigInteger BigInteger::FromUnsigned(uint64_t number) {
  Result result;
  mpz_set_ui(result, number);
  return result.Take();
}

// The value must be copied before, as it tells how many limbs there are.
void BigInteger::CopyLimbs(const BigInteger& other) {
  const size_t count = std::abs(value);
  limbs = std::make_unique_for_overwrite<uint64_t[]>(count);
  std::copy_n(other.limbs.get(), count, limbs.get());
}

std::optional<BigInteger> BigInteger::Parse(std::string_view text) {
  text = Trim(text);
  const size_t sign = text.starts_with('-');
  // Since from_chars takes no plus. The sign was looked up before, so the minus in "+-5" counts as
  // no digit and is refused.
  if (text.starts_with('+')) text.remove_prefix(1);
  if (text.size() == sign || text.find_first_not_of("0123456789", sign) != text.npos)
    return std::nullopt;
  int64_t small;
  // Only digits are left after the check above, so this fails only for a number too large.
  if (std::from_chars(text.data(), text.data() + text.size(), small).ec == std::errc())
    return small;
  Result result;
  mpz_set_str(result, std::string(text).c_str(), 10);
  return result.Take();
}

const BigInteger& BigInteger::Power(int zeros, BigInteger& room) {
  // Never freed, so that they serve to the program's last line.
  static const auto& powers = *[] {
    auto* powers = new std::vector<BigInteger>{1};
    while (powers->size() < 128) powers->push_back(powers->back() * 10);
    return powers;
  }();
  // The table goes up to 10^127. A larger power is returned as a reference to the room, which must
  // live as long as it is used. Callers keep zeros from being negative.
  if (static_cast<size_t>(zeros) < powers.size()) return powers[zeros];
  Result result;
  mpz_ui_pow_ui(result, 10, zeros);
  return room = result.Take();
}

BigInteger BigInteger::Pow10(int zeros) {
  if (zeros < 0) throw std::domain_error("10 to the power of a negative number is no whole number");
  BigInteger room;
  return Power(zeros, room);
}

char* BigInteger::WriteTo(char* buffer) const {
  if (!limbs) return std::to_chars(buffer, buffer + 20, value).ptr;
  // Also writes a closing zero, which with the minus makes up the 2 characters of room beyond the
  // digits.
  mpz_get_str(buffer, 10, View(*this));
  return buffer + (value < 0) + DigitCount();
}

std::string BigInteger::ToString() const {
  if (!limbs) return std::to_string(value);
  std::string text(DigitCount() + 2, '\0');
  text.resize(WriteTo(text.data()) - text.data());
  return text;
}

double BigInteger::ToDouble() const {
  if (!limbs) return static_cast<double>(value);
  // The top 64 bits, with a mark in the lowest for any bit that is cut off, round as the whole
  // number would.
  const View view(*this);
  // Not below zero, as a number with limbs has at least 64 bits.
  const size_t cut = mpz_sizeinbase(view, 2) - 64;
  Result top;
  mpz_tdiv_q_2exp(top, view, cut);
  // For 2^64 + 2049 the cut is 1 and the lost bit is marked, so it rounds up to 2^64 + 4096.
  // Without the mark it would look like a tie and round down to 2^64.
  const uint64_t bits = mpz_get_ui(top) | (mpz_scan1(view, 0) < cut);
  if (cut > 2000) return Sign() * HUGE_VAL;
  return Sign() * std::ldexp(static_cast<double>(bits), static_cast<int>(cut));
}

int BigInteger::DigitCount() const {
  if (!limbs) {
    int count = 1;
    for (int64_t rest = value / 10; rest != 0; rest /= 10) ++count;
    return count;
  }
  // May be one too many.
  const View view(*this);
  const int count = static_cast<int>(mpz_sizeinbase(view, 10));
  BigInteger room;
  // One less if the number is below the smallest with that many digits: an estimate of 21 for 2^64
  // is checked against 10^20 and becomes 20.
  return count - (mpz_cmpabs(view, View(Power(count - 1, room))) < 0);
}

int64_t BigInteger::LeadingDigits(int count) const {
  const int rest = DigitCount() - std::clamp(count, 0, 18);
  // At most 18 digits here, so there are no limbs and the value is the number itself.
  if (rest <= 0) return value;
  BigInteger room;
  return (*this / Power(rest, room)).value;
}

BigInteger BigInteger::Add(const BigInteger& a, const BigInteger& b) {
  Result result;
  mpz_add(result, View(a), View(b));
  return result.Take();
}

BigInteger BigInteger::Subtract(const BigInteger& a, const BigInteger& b) {
  Result result;
  mpz_sub(result, View(a), View(b));
  return result.Take();
}

BigInteger BigInteger::Multiply(const BigInteger& a, const BigInteger& b) {
  Result result;
  mpz_mul(result, View(a), View(b));
  return result.Take();
}

// Also serves small numbers with a negative divisor: -2^63 by -1 is 2^63, which needs a limb.
BigInteger BigInteger::Divide(const BigInteger& a, const BigInteger& b) {
  if (b.Sign() == 0) throw std::domain_error("a division of " + a.ToString() + " by zero");
  Result result;
  mpz_tdiv_q(result, View(a), View(b));
  return result.Take();
}

BigInteger BigInteger::Remainder(const BigInteger& a, const BigInteger& b) {
  if (b.Sign() == 0) throw std::domain_error("a division of " + a.ToString() + " by zero");
  Result result;
  mpz_tdiv_r(result, View(a), View(b));
  return result.Take();
}

int BigInteger::Compare(const BigInteger& a, const BigInteger& b) {
  return mpz_cmp(View(a), View(b));
}

std::ostream& operator<<(std::ostream& stream, const BigInteger& number) {
  return stream << number.ToString();
}

// The value stays as it was when the text is no number.
bool FromText(std::string_view text, BigInteger& value) {
  auto parsed = BigInteger::Parse(text);
  if (parsed) value = std::move(*parsed);
  return parsed.has_value();
}
