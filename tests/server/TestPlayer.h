#pragma once

#include <stdexcept>

#include "engine/system/JsonValue.h"
#include "server/Secret.h"
#include "server/ServiceLink.h"

// Somebody who asks the service, on a day that tests choose.
class TestPlayer {
 public:
  explicit TestPlayer(ServiceLink& link) : link(link) {}

  JsonValue Ask(const std::string& function, const JsonValue& arguments = JsonValue::Object()) {
    const ServerAnswer answer = link.Ask({function, arguments.ToText(), session, date, address});
    outcome = answer.outcome;
    return answer.text.empty() ? JsonValue() : JsonValue::Parse(answer.text);
  }
  // What he is refused for.
  std::string Refused(const std::string& function, const JsonValue& arguments) {
    const JsonValue answer = Ask(function, arguments);
    return outcome == Outcome::Refused ? answer["reason"].ToString() : EnumName(outcome);
  }

  void SignInAsGuest() { Take(Ask("signInAsGuest")); }
  // With a "Veldan account", which is made for him if he has none.
  std::string Identify(const std::string& email, const std::string& password) {
    const JsonValue asked = JsonValue::Object(
        {{"email", email}, {"password", password}, {"challenge", DigestOf("verifier")}});
    JsonValue code = Ask("identityRegister", asked);
    if (outcome == Outcome::Refused) code = Ask("identityAuthorize", asked);
    return Ask("identityToken",
               JsonValue::Object({{"code", code["code"]}, {"verifier", "verifier"}}))["idToken"]
        .ToString();
  }
  void Take(const JsonValue& signedIn) {
    if (outcome != Outcome::Done) throw std::runtime_error("not signed in: " + signedIn.ToText());
    id = signedIn["userID"].ToString();
    session = signedIn["session"].ToString();
  }

  JsonValue Read(int server = 2) {
    const JsonValue answer = Ask("readSave", JsonValue::Object({{"server", server}}));
    writer = answer["writer"].ToInt64();
    return answer["save"];
  }
  Outcome Write(const JsonValue& parts, int server = 2) {
    Ask("writeSave", JsonValue::Object({{"server", server}, {"writer", writer}, {"parts", parts}}));
    return outcome;
  }
  static JsonValue Main(const char* name) {
    return JsonValue::Object({{"Main", JsonValue::Object({{"userName", name}})}});
  }

  ServiceLink& link;
  std::string id, session;
  int64_t writer = 0;
  Outcome outcome = Outcome::Done;
  Date date{2026, 12, 23, 12};
  // Where he asks from, for a service that is asked directly.
  std::string address;
};
