#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/core/Macros.h"

// ENUM(StageResult, Lose = 0, Win = 1, Sweep = 2) declares an enumeration whose members can be
// written and read by name, as tables, templates and event payloads do.
//
//   EnumName(StageResult::Win)          "Win"; a number's digits where no member has that value
//   EnumParse<StageResult>("Win")       StageResult::Win; none for an unknown name
//   EnumMembers<StageResult>()          all of them, in the order written
//
// Values are written as plain numbers.
#define ENUM(Name, ...)                                                           \
  enum class Name : int { __VA_ARGS__ };                                          \
  [[maybe_unused]] constexpr auto EnumMembersOf(Name) {                           \
    using EnumType = Name;                                                        \
    return std::to_array<EnumMember<EnumType>>({EACH(ENUM_MEMBER, __VA_ARGS__)}); \
  }
#define ENUM_MEMBER(member) \
  {EnumNameIn(#member), static_cast<EnumType>((EnumValue<EnumType>)EnumType::member)},

template <class E>
struct EnumMember {
  std::string_view name;
  E value;
};

// Lets the text "Win = 1" stand as an expression that is worth the member before the "=".
template <class E>
struct EnumValue {
  E value;
  constexpr explicit EnumValue(E value) : value(value) {}
  constexpr const EnumValue& operator=(int) const { return *this; }
  constexpr explicit operator E() const { return value; }
};

// The "Win" of "Win = 1".
constexpr std::string_view EnumNameIn(std::string_view text) {
  return text.substr(0, text.find_first_of(" ="));
}

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) {
  EnumMembersOf(value);
};

template <NamedEnum E>
const auto& EnumMembers() {
  static constexpr auto members = EnumMembersOf(E{});
  return members;
}

template <NamedEnum E>
std::string EnumName(E value) {
  for (const auto& member : EnumMembers<E>())
    if (member.value == value) return std::string(member.name);
  return std::to_string(static_cast<int>(value));
}

template <NamedEnum E>
std::optional<E> EnumParse(std::string_view name) {
  for (const auto& member : EnumMembers<E>())
    if (member.name == name) return member.value;
  return std::nullopt;
}
