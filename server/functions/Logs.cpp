#include "server/functions/Functions.h"

// Each entry with its path, "log_item/log_item/item_20261223", as a list of such pairs.
JsonValue WriteLogs(const ServiceCall& call) {
  for (const JsonValue& entry : call.arguments["entries"])
    call.database.Run(
        "INSERT INTO logs (account, created, path, entry) VALUES ($1, $2, $3, $4)",
        {call.account, call.Now(), entry["path"].ToString(), entry["entry"].ToText()});
  return JsonValue::Object();
}
