#include "game/server/Session.h"

#include "engine/core/Log.h"
#include "engine/system/Json.h"
#include "engine/system/Storage.h"

namespace {

std::string SessionPath() { return StorageFolder() + "/session.json"; }

OrderedMap<Session> LoadSessions() {
  OrderedMap<Session> sessions;
  // What cannot be read throws: whoever went on without it would begin as a new player.
  if (const auto text = ReadFile(SessionPath())) ReadJson(*text, sessions);
  return sessions;
}

bool KeepSessions(const OrderedMap<Session>& sessions) {
  return ReplaceFile(SessionPath(), WriteJson(sessions));
}

}  // namespace

Session Session::Load(const std::string& server) { return LoadSessions()[server]; }

bool Session::Keep(const std::string& server) const {
  auto sessions = LoadSessions();
  sessions[server] = *this;
  return KeepSessions(sessions);
}

void Session::Forget(const std::string& server) {
  auto sessions = LoadSessions();
  sessions.Remove(server);
  KeepSessions(sessions);
}
