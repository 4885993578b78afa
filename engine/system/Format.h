#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

#include "engine/core/Enum.h"

class BigInteger;

// A value on its way into a text, looked at where it stands.
class FormatArgument {
 public:
  // Not a letter: whether its number or its text is meant, the caller says.
  template <std::integral T>
  requires(!std::same_as<T, char>) FormatArgument(T number) {
    if constexpr (std::same_as<T, bool>) {
      SetText(number ? "True" : "False");
    } else if constexpr (std::unsigned_integral<T>) {
      kind = Kind::Unsigned;
      unsignedNumber = number;
    } else {
      kind = Kind::Integer;
      integer = number;
    }
  }
  FormatArgument(float number) : kind(Kind::Float), real(number) {}
  FormatArgument(double number) : kind(Kind::Double), real(number) {}
  FormatArgument(const BigInteger& number) : kind(Kind::Big), big(&number) {}
  FormatArgument(std::string_view text) { SetText(text); }
  FormatArgument(const std::string& text) { SetText(text); }
  FormatArgument(const char* text) { SetText(text ? text : ""); }
  template <NamedEnum E>
  FormatArgument(E value) : kind(Kind::Integer), integer(static_cast<int>(value)) {
    for (const auto& member : EnumMembers<E>())
      if (member.value == value && kind != Kind::Text) SetText(member.name);
  }

  void AppendTo(std::string& text, std::string_view pattern) const;

 private:
  enum class Kind : uint8_t { Integer, Unsigned, Float, Double, Big, Text };

  void SetText(std::string_view shown) {
    kind = Kind::Text;
    text = shown.data();
    length = shown.size();
  }

  Kind kind;
  union {
    int64_t integer;
    uint64_t unsignedNumber;
    double real;
    const BigInteger* big;
    const char* text;
  };
  size_t length = 0;
};

std::string FormatList(std::string_view text, std::initializer_list<FormatArgument> arguments);

// Fills the places of a text: Format("{0}/{1:d2}", 3, 7) is "3/07". A place may say how its number
// is written, see FormatNumber. "{{" and "}}" are plain braces. It never fails, for translators
// write these texts: a place that nothing was given for stays as it is.
template <class... Args>
std::string Format(std::string_view text, const Args&... arguments) {
  return FormatList(text, {FormatArgument(arguments)...});
}

// Fills one place wherever it stands and leaves the others: for texts whose places have gaps.
void FillPlace(std::string& text, int place, const FormatArgument& argument);

// Writes a number of any type, everywhere on earth with "." and ",":
//
//   ""         as many digits as it takes to read the same number back
//   "N0" "N2"  so many decimals, the digits before them in groups: 1,234.50
//   "F0" "F3"  so many decimals
//   "d2"       a whole number of at least so many digits
//   "#,##0"  "0.##"  "0.0#%"
//              0 is a digit that is always there, # one that is left out where it says nothing;
//              a comma asks for groups, % for the number times 100; other letters stay around it
//
// Rounds as people do: 2.675 with two decimals is 2.68.
std::string FormatNumber(const FormatArgument& number, std::string_view pattern);
