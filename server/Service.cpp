#include "server/Service.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "server/Secret.h"
#include "server/functions/Functions.h"
#include "server/identity/IdentityProvider.h"

namespace {

constexpr int64_t logSeconds = 30 * 24 * 3600;

enum class For { Everybody, Players };

struct Function {
  std::string_view name;
  For callers;
  JsonValue (*run)(const ServiceCall& call);
};

constexpr Function functions[] = {
    {"ping", For::Everybody, &Ping},
    {"configuration", For::Everybody, &Configuration},
    {"signInAsGuest", For::Everybody, &SignInAsGuest},
    {"signIn", For::Everybody, &SignIn},
    {"link", For::Players, &LinkGuest},
    {"whoIs", For::Players, &WhoIs},
    {"isPlayer", For::Players, &IsPlayer},
    {"watch", For::Players, &Watch},
    {"readSave", For::Players, &ReadSave},
    {"writeSave", For::Players, &WriteSave},
    {"takeName", For::Players, &TakeName},
    {"writeLogs", For::Players, &WriteLogs},
    {"fun_getUserMailBox", For::Players, &ListMails},
    {"fun_receiveMailBox", For::Players, &ClaimMail},
    {"fun_receiveAllMailBox", For::Players, &ClaimAllMails},
    {"fun_startCheck", For::Players, &StartCheck},
    {"fun_getWorldRanking", For::Players, &WorldRanking},
    {"fun_checkNickname", For::Players, &CheckName},
    {"fun_deleteUser", For::Players, &DeletePlayer},
    {"fun_unregisterUser", For::Players, &DeletePlayer},
    {"fun_useCoupon", For::Players, &UseCoupon},
    {"fun_getNotice", For::Players, &Notice},
    {"fun_getEventList", For::Players, &EventList},
    {"fun_getMyStageRanking", For::Players, &MyStageRanking},
    {"fun_getStageRanking", For::Players, &StageRanking},
    {"fun_accountLinking", For::Players, &FinishLink},
};

std::string AccountOf(Database& database, const std::string& session) {
  if (session.empty()) return {};
  const SqlRows found =
      database.Run("SELECT account FROM sessions WHERE digest = $1", {DigestOf(session)});
  return found.empty() ? "" : found[0][0];
}

JsonValue Answer(Store& store, const ServerRequest& request) {
  // Builds for developers call them by another name. They have a database of their own.
  constexpr std::string_view developers = "dev_";
  std::string_view name = request.function;
  if (name.starts_with(developers)) name.remove_prefix(developers.size());

  const JsonValue arguments = JsonValue::Parse(request.arguments);
  if (const auto answer = IdentityProvider(store).Answer(name, arguments, request.date))
    return *answer;

  const auto* function = std::ranges::find(functions, name, &Function::name);
  if (function == std::end(functions)) throw Refusal{Outcome::Refused, "UnknownFunction"};
  JsonValue result;
  store.Run([&](Database& database) {
    const ServiceCall call{database, arguments, AccountOf(database, request.session), request.date};
    if (function->callers == For::Players && call.account.empty())
      throw Refusal{Outcome::SignedOut};
    result = function->run(call);
  });
  return result;
}

ServerAnswer Refuse(Outcome outcome, const char* reason) {
  return {outcome, JsonValue::Object({{"reason", reason}}).ToText()};
}

}  // namespace

ServerAnswer Service::Handle(const ServerRequest& request) {
  try {
    return {Outcome::Done, Answer(store, request).ToText()};
  } catch (const Refusal& refusal) {
    return Refuse(refusal.outcome, refusal.reason);
  } catch (const JsonError&) {
    return Refuse(Outcome::Refused, "NoJson");
  } catch (const std::exception& failure) {
    Log::Error("the service failed: " + std::string(failure.what()));
    return Refuse(Outcome::Unreachable, "Failure");
  }
}

void Service::DropOldLogs(Date date) {
  store.Run([&](Database& database) {
    database.Run("DELETE FROM logs WHERE created < $1",
                 {ServiceCall::SecondsOf(date) - logSeconds});
  });
}
