#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <type_traits>

// The whole part of a number, or the nearest number the type has; 0 for what is not a number.
template <std::signed_integral T>
constexpr T TruncateTo(double value) {
  // Exact as doubles, unlike the largest number of the type.
  constexpr double lowest = std::numeric_limits<T>::min();
  if (value >= -lowest) return std::numeric_limits<T>::max();
  if (value <= lowest) return std::numeric_limits<T>::min();
  return value == value ? static_cast<T>(value) : 0;
}
constexpr int32_t ToInt32(double value) { return TruncateTo<int32_t>(value); }
constexpr int64_t ToInt64(double value) { return TruncateTo<int64_t>(value); }

// A sum that starts over at the other end when it leaves the type's range.
template <std::signed_integral T>
constexpr T WrapAdd(T a, std::type_identity_t<T> b) {
  using Unsigned = std::make_unsigned_t<T>;
  return static_cast<T>(static_cast<Unsigned>(a) + static_cast<Unsigned>(b));
}
