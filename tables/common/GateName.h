#pragma once

#include <compare>
#include <string>
#include <string_view>

enum class E_Limitation : int;

// The gate before some content: a row of DB_DataContentOpen. Rules write E_Limitation::Skill, a
// template any row: limitType="Skill". What names none is always open.
struct GateName {
  GateName() = default;
  GateName(E_Limitation content);
  explicit GateName(std::string_view name) : name(name) {}

  std::string name;
  auto operator<=>(const GateName&) const = default;
};

bool FromText(std::string_view text, GateName& gate);
