#include "server/functions/Functions.h"

namespace {

// Five times what a game sends at once.
constexpr size_t mostEntries = 1000;

}  // namespace

// Each entry with its path, "log_item/log_item/item_20261223", as a list of such pairs.
JsonValue WriteLogs(const ServiceCall& call) {
  const JsonValue& entries = call.arguments["entries"];
  if (entries.size() > mostEntries) throw Refusal{Outcome::Refused, "TooLarge"};
  for (const JsonValue& entry : entries)
    call.database.Run(
        "INSERT INTO logs (account, created, path, entry) VALUES ($1, $2, $3, $4)",
        {call.account, call.Now(), entry["path"].ToString(), entry["entry"].ToText()});
  return JsonValue::Object();
}
