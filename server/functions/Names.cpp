#include "server/functions/Functions.h"

namespace {

constexpr int64_t reservedSeconds = 600;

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
  const std::string name = call.ShortText("displayName");
  const bool isFree = !name.empty() && Take(call, name, call.Now() + reservedSeconds);
  // Nobody holds many.
  call.database.Run("DELETE FROM names WHERE account = $1 AND until > 0 AND name <> $2",
                    {call.account, name});
  return JsonValue::List({JsonValue::Object({{"result", isFree ? 0 : 1}})});
}

JsonValue TakeName(const ServiceCall& call) {
  const std::string name = call.ShortText("userName");
  if (name.empty() || !Take(call, name, 0)) throw Refusal{Outcome::Refused, "TakenName"};
  call.database.Run("DELETE FROM names WHERE account = $1 AND name <> $2", {call.account, name});
  return JsonValue::Object();
}
