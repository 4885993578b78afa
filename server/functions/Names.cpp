#include <algorithm>
#include <utility>

#include "engine/text/Utf8.h"
#include "server/functions/Functions.h"

namespace {

constexpr int64_t reservedSeconds = 600;

// Blanks, and what leaves no mark on a screen.
bool IsUnseen(char32_t letter) {
  constexpr std::pair<char32_t, char32_t> ranges[] = {
      {0, ' '},         {0x7F, 0xA0},     {0xAD, 0xAD},     {0x115F, 0x1160},
      {0x2000, 0x200F}, {0x2028, 0x202F}, {0x205F, 0x206F}, {0x3000, 0x3000},
      {0x3164, 0x3164}, {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}};
  return std::ranges::any_of(ranges, [letter](const auto& range) {
    return range.first <= letter && letter <= range.second;
  });
}

// A name as others see it. Games let nobody type a blank: with one, "Wolf " would pass for "Wolf".
std::string NameIn(const ServiceCall& call, std::string_view argument) {
  const std::string text = call.ShortText(argument);
  std::string name;
  for (std::string_view left = text; !left.empty();)
    if (const char32_t letter = TakeLetter(left); !IsUnseen(letter)) AppendLetter(name, letter);
  return name;
}

// False when it is somebody else's.
bool Take(const ServiceCall& call, const std::string& name, int64_t until) {
  call.database.Run("DELETE FROM names WHERE name = $1 AND until > 0 AND until < $2",
                    {name, call.Now()});
  return !call.database
              .Run(
                  "INSERT INTO names (name, account, until) VALUES ($1, $2, $3) "
                  "ON CONFLICT (name) DO UPDATE SET "
                  "until = CASE WHEN names.until = 0 THEN 0 ELSE excluded.until END "
                  "WHERE names.account = excluded.account RETURNING name",
                  {name, call.account, until})
              .empty();
}

}  // namespace

JsonValue CheckName(const ServiceCall& call) {
  const std::string name = NameIn(call, "displayName");
  const bool isFree = !name.empty() && Take(call, name, call.Now() + reservedSeconds);
  // Nobody holds many.
  call.database.Run("DELETE FROM names WHERE account = $1 AND until > 0 AND name <> $2",
                    {call.account, name});
  return JsonValue::List({JsonValue::Object({{"result", isFree ? 0 : 1}})});
}

JsonValue TakeName(const ServiceCall& call) {
  const std::string name = NameIn(call, "userName");
  if (name.empty() || !Take(call, name, 0)) throw Refusal{Outcome::Refused, "TakenName"};
  call.database.Run("DELETE FROM names WHERE account = $1 AND name <> $2", {call.account, name});
  return JsonValue::Object();
}
