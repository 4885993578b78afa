#pragma once

#include <string>

#include "engine/core/Enum.h"
#include "framework/time/Date.h"

// What somebody asks of the service.
struct ServerRequest {
  std::string function;
  // A JSON object.
  std::string arguments = "{}";
  // Tells who asks; empty before he has signed in.
  std::string session = {};
  Date date = {};
  // Where he is, as far as anybody can tell.
  std::string address = {};
};

// Unreachable: nobody answered, or the service could not do it now. Asking again may help, and only
// then. SignedOut: that session has ended. OtherDevice: another one has taken the account over.
// GoneBack: the service has an older database by now, and lacks what it had stored for the asker.
ENUM(Outcome, Done = 0, Unreachable = 1, Refused = 2, SignedOut = 3, OtherDevice = 4, GoneBack = 5)

struct ServerAnswer {
  Outcome outcome = Outcome::Unreachable;
  // In JSON: the result, or in "reason" why there is none.
  std::string text;
};
