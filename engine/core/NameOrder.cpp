/*
 * Compares two names from the front, a pair of digit runs by value and other characters one by
 * one, each step cutting off what was compared.
 */
#include "engine/core/NameOrder.h"

#include <algorithm>

namespace {

constexpr std::string_view digits = "0123456789";

bool IsDigit(char letter) { return digits.find(letter) != digits.npos; }

// The digits that a text begins with, without leading zeros.
std::string_view TakeNumber(std::string_view& text) {
  std::string_view number = text.substr(0, text.find_first_not_of(digits));
  text.remove_prefix(number.size());
  // A run of only zeros finds npos, so min strips it whole: "000" and "0" both become empty and
  // count as equal.
  number.remove_prefix(std::min(number.find_first_not_of('0'), number.size()));
  return number;
}

}  // namespace

bool ComesBefore(std::string_view name, std::string_view other) {
  while (!name.empty() && !other.empty()) {
    if (IsDigit(name[0]) && IsDigit(other[0])) {
      const std::string_view number = TakeNumber(name), otherNumber = TakeNumber(other);
      // Of two numbers the longer one is greater.
      if (number.size() != otherNumber.size()) return number.size() < otherNumber.size();
      // With equal lengths and no leading zeros, text order is number order: "12" before "19".
      if (number != otherNumber) return number < otherNumber;
    } else {
      if (name[0] != other[0]) return name[0] < other[0];
      name.remove_prefix(1);
      other.remove_prefix(1);
    }
  }
  // One name is used up here, so the shorter rest goes first: "Wolf" before "Wolf2". Equal names
  // give false, as sorting needs.
  return name.size() < other.size();
}
