#include "game/server/identity/GoogleSignInManager.h"

#include "engine/core/Answers.h"
#include "engine/core/TextValue.h"
#include "game/server/FirebaseManager.h"
#include "server/Secret.h"
#include "server/ServerRequest.h"

namespace {

// Texts for what the provider refuses.
std::string FaultText(const ServerAnswer& answer) {
  if (answer.outcome != Outcome::Refused) return "common_network_msg_fail";
  const std::string reason = JsonValue::Parse(answer.text)["reason"].ToString();
  if (reason == "NoEmail") return "account_no_email";
  if (reason == "WeakPassword") return "account_weak_password";
  if (reason == "KnownEmail") return "account_known_email";
  if (reason == "TooManyTries") return "account_too_many_tries";
  return "account_wrong_password";
}

}  // namespace

Task<bool> GoogleSignInManager::AuthenticateGoogle() {
  Cancel();
  isSignedIn = {};
  if (!Answers<AccountWanted>::Ask({})) co_return false;
  co_return co_await isSignedIn.Wait();
}

Task<> GoogleSignInManager::Login(Callback<void()> onFailed, Callback<void()> onSuccess) {
  co_await AuthenticateGoogle() ? onSuccess() : onFailed();
}

void GoogleSignInManager::Enter(const std::string& email, const std::string& password, bool isNew,
                                Callback<void(const std::string&)> onFault) {
  Prove(email, password, isNew, std::move(onFault)).Forget();
}

Task<> GoogleSignInManager::Prove(std::string email, std::string password, bool isNew,
                                  Callback<void(const std::string&)> onFault) {
  auto& server = FirebaseManager::Instance();
  // Whoever asks anew has not asked for this.
  const Completion<bool> asked = isSignedIn;
  const std::string verifier = MakeSecret();
  const JsonValue account = JsonValue::Object(
      {{"email", email}, {"password", password}, {"challenge", DigestOf(verifier)}});
  const ServerAnswer code =
      co_await server.Ask(isNew ? "identityRegister" : "identityAuthorize", account);
  if (code.outcome != Outcome::Done) {
    onFault(FaultText(code));
    co_return;
  }
  const JsonValue proof =
      JsonValue::Object({{"code", JsonValue::Parse(code.text)["code"]}, {"verifier", verifier}});
  const ServerAnswer token = co_await server.Ask("identityToken", proof);
  if (token.outcome != Outcome::Done) {
    onFault("common_network_msg_fail");
    co_return;
  }
  if (asked.IsSet()) co_return;
  server.idToken = JsonValue::Parse(token.text)["idToken"].ToString();
  asked.Set(true);
}
