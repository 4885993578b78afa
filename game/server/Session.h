#pragma once

#include <string>

#include "engine/core/Fields.h"

// Who is signed in on this device. It is all that a guest has, so it has a file of its own, which
// only its owner can read. Each server that the device knows has a session there.
struct Session {
  std::string userID;
  std::string session;
  // Empty for a guest.
  std::string email;
  FIELDS(userID, session, email)

  bool IsThere() const { return !session.empty(); }

  static Session Load(const std::string& server);
  // False when it cannot be kept: then the next start would not know him.
  bool Keep(const std::string& server) const;
  static void Forget(const std::string& server);
};
