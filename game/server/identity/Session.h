#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"

// Who is signed in on this device. It is all that a guest has, so it has a file of its own, which
// only its owner can read.
struct Session {
  std::string userID;
  std::string session;
  // Empty for a guest.
  std::string email;
  FIELDS(userID, session, email)

  bool IsThere() const { return !session.empty(); }

  // All who have signed in there, the last one first. A server that knows somebody no more may have
  // lost its data, or be another one in its place: once it is back, so is he.
  static std::vector<Session> Load(const std::string& server);
  // As the last one. False when it cannot be kept: then the next start would not know him.
  bool Keep(const std::string& server) const;
  // For whom the server has deleted.
  void Forget(const std::string& server) const;
};
