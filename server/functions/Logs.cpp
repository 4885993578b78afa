#include "server/functions/Functions.h"

namespace {

// Five times what a game sends at once.
constexpr size_t mostEntries = 1000;
// Eight times what the busiest player writes in a day.
constexpr int64_t bytesADay = 2 << 20;
constexpr int64_t secondsADay = 24 * 3600;
// What the database needs for an entry besides its words.
constexpr int64_t entrySize = 100;

// He may be a day ahead of that pace, and is further only where the clock was set back. What is
// refused is lost: games do not send it again.
void CheckAmount(const ServiceCall& call, int64_t bytes) {
  const SqlRows allowed = call.database.Run(
      "UPDATE accounts SET logged_until = "
      "CASE WHEN logged_until BETWEEN $2 AND $5 THEN logged_until ELSE $2 END + $3 WHERE id = $1 "
      "AND (logged_until IS NULL OR logged_until NOT BETWEEN $4 AND $5) RETURNING id",
      {call.account, call.Now(), bytes * secondsADay / bytesADay + 1, call.Now() + secondsADay,
       call.Now() + 2 * secondsADay});
  if (allowed.empty()) throw Refusal{Outcome::Refused, "TooMuch"};
}

}  // namespace

std::vector<std::string> TextsOfLogs(const JsonValue& arguments) {
  std::vector<std::string> texts;
  for (const JsonValue& entry : arguments["entries"]) texts.push_back(entry["entry"].ToText());
  return texts;
}

// Each entry with its path, "log_item/log_item/item_20261223", as a list of such pairs.
JsonValue WriteLogs(const ServiceCall& call) {
  const JsonValue& entries = call.arguments["entries"];
  if (entries.size() > mostEntries) throw Refusal{Outcome::Refused, "TooLarge"};
  int64_t bytes = 0;
  for (size_t i = 0; i < entries.size(); ++i)
    bytes += entrySize + entries[i]["path"].ToString().size() + call.texts[i].size();
  CheckAmount(call, bytes);
  for (size_t i = 0; i < entries.size(); ++i)
    call.database.Run("INSERT INTO logs (account, created, path, entry) VALUES ($1, $2, $3, $4)",
                      {call.account, call.Now(), entries[i]["path"].ToString(), call.texts[i]});
  return JsonValue::Object();
}
