/*
 * Turns numbers and other arguments into text and fills them into the numbered places of a
 * template. A number becomes a Decimal, a row of digits with the position of its point, and the
 * pattern text becomes a Pattern; Append rounds the one to suit the other and writes it out.
 * Rounding works on the decimal digits, not on the binary value. FormatList and FillPlace find the
 * places, and both reach the values through FormatArgument::AppendTo.
 */
#include "engine/system/Format.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

#include "engine/system/BigInteger.h"

namespace {

// More decimals than this are never asked for on purpose.
constexpr int mostDigits = 99;

// A number as people see it: its digits without zeros at the front, and how many of them stand
// before the point (negative for zeros that follow it).
class Decimal {
 public:
  template <class T>
  explicit Decimal(T number) {
    char* end;
    if constexpr (std::integral<T>) {
      end = std::to_chars(digits, digits + buffer.size(), number).ptr;
      Take(end);
      point = count;
    } else {
      // Gives the fewest digits that read back as the same number: 2.675 becomes 2.675e+00.
      end =
          std::to_chars(digits, digits + buffer.size(), number, std::chars_format::scientific).ptr;
      char* exponent = std::find(digits, end, 'e');
      // Closes the gap of the point, 2.675 to 2675. Only the part before the exponent moves, so
      // the exponent can still be read below.
      Take(std::remove(digits, exponent, '.'));
      // from_chars takes a minus but no plus. 1.23e-03 gives -3, and the one digit before the
      // point makes it -2, for 0.00123.
      exponent += exponent[1] == '+' ? 2 : 1;
      std::from_chars(exponent, end, point);
      ++point;
    }
    DropZero();
  }
  explicit Decimal(const BigInteger& number) {
    const size_t size = number.DigitCount() + 2;
    if (size > buffer.size()) {
      large.resize(size);
      digits = large.data();
    }
    Take(number.WriteTo(digits));
    point = count;
    DropZero();
  }
  // digits points into the object's own storage, so a copy would look into the other object.
  Decimal(const Decimal&) = delete;

  // Zero has no sign: -0.4 rounded to no decimals is 0, not -0.
  bool IsNegative() const { return isNegative && count > 0; }
  int Point() const { return point; }
  // Where its last digit stands, by the count of At.
  int LastPlace() const { return point - count; }
  int Decimals() const { return std::max(0, -LastPlace()); }
  // The digit at a place, 0 being the first one before the point and -1 the first one after it.
  char At(int place) const {
    // For 2.675 the point is 1, so place -1 is index 1, the 6. Places outside the digits read as
    // 0, which pads a number on both sides.
    const int index = point - 1 - place;
    return index >= 0 && index < count ? digits[index] : '0';
  }

  void ShiftPoint(int places) {
    if (count > 0) point += places;
  }

  // Halves go away from zero.
  void Round(int decimals) {
    // 2.675 with two decimals keeps 1 + 2 = 3 digits, and the 5 behind them turns 267 into 268.
    // 0.005 keeps none, yet its 5 still makes 0.01. Below zero, the number is too small to round
    // up.
    const int kept = point + decimals;
    if (kept < count) {
      const bool isUp = kept >= 0 && digits[kept] >= '5';
      count = std::max(kept, 0);
      if (isUp) Increase();
    }
    while (count > 0 && digits[count - 1] == '0') --count;
    DropZero();
  }

 private:
  // The text at the buffer's start, of which the sign is no digit.
  void Take(char* end) {
    isNegative = *digits == '-';
    digits += isNegative;
    count = static_cast<int>(end - digits);
  }
  void DropZero() {
    if (count == 0 || digits[0] == '0') count = point = 0;
  }
  // Nines at the end can go, since At then reads 0 there. If all were nines, a 1 remains one place
  // higher: 9.99 with one decimal keeps 99 and becomes 10.
  void Increase() {
    while (count > 0 && digits[count - 1] == '9') --count;
    if (count > 0) {
      ++digits[count - 1];
    } else {
      digits[0] = '1';
      count = 1;
      ++point;
    }
  }

  std::array<char, 128> buffer;
  std::string large;
  char* digits = buffer.data();
  int count = 0;
  int point = 0;
  bool isNegative = false;
};

// before and after look into the pattern's text, which has to outlive this object.
struct Pattern {
  explicit Pattern(std::string_view text) {
    if (!ReadLetter(text)) ReadPicture(text);
  }

  std::string_view before;
  std::string_view after;
  int leastWhole = 1;
  int leastDecimals = 0;
  int mostDecimals = 0;
  bool isGrouped = false;
  bool isPercent = false;
  // As many digits as the number has.
  bool isPlain = false;

 private:
  // "N0", "F3", "d2"
  bool ReadLetter(std::string_view text) {
    if (text.empty()) return isPlain = true;
    const char letter = text[0] | 0x20;
    if (letter != 'n' && letter != 'f' && letter != 'd') return false;
    int digits = letter == 'd' ? 1 : 2;
    if (text.size() > 1) {
      const auto end = text.data() + text.size();
      const auto read = std::from_chars(text.data() + 1, end, digits);
      if (read.ec != std::errc() || read.ptr != end || digits < 0) return false;
    }
    digits = std::min(digits, mostDigits);
    isGrouped = letter == 'n';
    // Here mostDecimals stays 0, so a fraction is rounded away: 3.7 with "d2" is 04.
    if (letter == 'd')
      leastWhole = digits;
    else
      leastDecimals = mostDecimals = digits;
    return true;
  }

  // "#,##0.0#%"
  void ReadPicture(std::string_view text) {
    constexpr std::string_view places = "0#,.";
    isPercent = text.find('%') != text.npos;
    const auto start = text.find_first_of("0#");
    if (start == text.npos) {
      isPlain = true;
      return;
    }
    const auto end = std::min(text.find_first_not_of(places, start), text.size());
    before = text.substr(0, start);
    after = text.substr(end);
    leastWhole = 0;
    bool isDecimal = false;
    for (const char place : text.substr(start, end - start)) {
      if (place == '.') {
        isDecimal = true;
      } else if (place == ',') {
        isGrouped = true;
      } else if (!isDecimal) {
        // Behind a 0, a # counts as a fixed digit too: "#,##0" asks for one digit, "0##" for
        // three.
        leastWhole += place == '0' || leastWhole > 0;
      } else if (mostDecimals < mostDigits) {
        ++mostDecimals;
        // The last 0 fixes all decimals before it: "0.0#" has one to two, "0.#0" exactly two.
        if (place == '0') leastDecimals = mostDecimals;
      }
    }
  }
};

void AppendDigits(std::string& text, const Decimal& number, int whole, int decimals,
                  bool isGrouped) {
  if (number.IsNegative()) text += '-';
  for (int place = std::max(whole, number.Point()) - 1; place >= 0; --place) {
    text += number.At(place);
    if (isGrouped && place > 0 && place % 3 == 0) text += ',';
  }
  if (decimals > 0) text += '.';
  for (int place = 1; place <= decimals; ++place) text += number.At(-place);
}

void AppendPlain(std::string& text, const Decimal& number, bool isReal) {
  // Beyond, the zeros would be more than the digits.
  const bool isFar = isReal && (number.Point() > 21 || number.Point() < -5);
  if (!isFar) return AppendDigits(text, number, 1, number.Decimals(), false);
  if (number.IsNegative()) text += '-';
  const int first = number.Point() - 1;
  text += number.At(first);
  if (number.LastPlace() < first) text += '.';
  for (int place = first - 1; place >= number.LastPlace(); --place) text += number.At(place);
  text += 'e';
  text += std::to_string(first);
}

template <class T>
void Append(std::string& text, const T& value, std::string_view patternText) {
  Decimal number(value);
  const Pattern pattern(patternText);
  if (pattern.isPlain) return AppendPlain(text, number, std::is_floating_point_v<T>);
  // Comes before rounding, so that decimals count in the percentage: 0.125 with "0.#%" is 12.5%.
  if (pattern.isPercent) number.ShiftPoint(2);
  number.Round(pattern.mostDecimals);
  text += pattern.before;
  AppendDigits(text, number, pattern.leastWhole, std::max(pattern.leastDecimals, number.Decimals()),
               pattern.isGrouped);
  text += pattern.after;
}

template <class T>
void AppendReal(std::string& text, T value, std::string_view pattern) {
  // These have no digits or exponent for Decimal to take apart, so they must not reach it.
  if (std::isnan(value))
    text += "NaN";
  else if (std::isinf(value))
    text += value < 0 ? "-Infinity" : "Infinity";
  else
    Append(text, value, pattern);
}

}  // namespace

void FormatArgument::AppendTo(std::string& out, std::string_view pattern) const {
  switch (kind) {
    case Kind::Integer:
      return Append(out, integer, pattern);
    case Kind::Unsigned:
      return Append(out, unsignedNumber, pattern);
    case Kind::Float:
      // As a float, 0.1f has the short form 0.1; as a double it would be 0.10000000149011612.
      return AppendReal(out, static_cast<float>(real), pattern);
    case Kind::Double:
      return AppendReal(out, real, pattern);
    case Kind::Big:
      return Append(out, *big, pattern);
    case Kind::Text:
      out.append(text, length);
  }
}

std::string FormatList(std::string_view text, std::initializer_list<FormatArgument> arguments) {
  std::string filled;
  filled.reserve(text.size() + 12 * arguments.size());
  while (true) {
    const size_t brace = text.find_first_of("{}");
    filled += text.substr(0, brace);
    if (brace == text.npos) return filled;
    text.remove_prefix(brace);

    // Tested before places are, so "{{0}}" gives "{0}" without looking for an argument.
    if (text.size() > 1 && text[1] == text[0]) {
      filled += text[0];
      text.remove_prefix(2);
      continue;
    }
    const size_t end = text.find('}');
    if (text[0] == '{' && end != text.npos) {
      const auto place = text.substr(1, end - 1);
      size_t index;
      const auto read = std::from_chars(place.data(), place.data() + place.size(), index);
      const auto rest = place.substr(read.ptr - place.data());
      // index is set only when ec is clear, so that test comes first. "{0:d2}" leaves ":d2" as the
      // rest.
      if (read.ec == std::errc() && index < arguments.size() && (rest.empty() || rest[0] == ':')) {
        arguments.begin()[index].AppendTo(filled, rest.substr(!rest.empty()));
        text.remove_prefix(end + 1);
        continue;
      }
    }
    // Only the brace is copied and the search goes on right behind it, so "{x{0}" with 7 gives
    // "{x7".
    filled += text[0];
    text.remove_prefix(1);
  }
}

void FillPlace(std::string& text, int place, const FormatArgument& argument) {
  const std::string mark = "{" + std::to_string(place) + "}", filling = FormatNumber(argument, "");
  // Going on behind the filling keeps a filling that contains the mark from being replaced without
  // end.
  for (size_t at = text.find(mark); at != text.npos; at = text.find(mark, at + filling.size()))
    text.replace(at, mark.size(), filling);
}

std::string FormatNumber(const FormatArgument& number, std::string_view pattern) {
  std::string text;
  number.AppendTo(text, pattern);
  return text;
}
