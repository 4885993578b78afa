#include "game/server/identity/Session.h"

#include "engine/core/Log.h"
#include "engine/system/Json.h"
#include "engine/system/Storage.h"

namespace {

// Whoever has as many has long begun anew.
constexpr size_t mostSessions = 8;

std::string SessionPath() { return StorageFolder() + "/session.json"; }

// For each server the last one, and those before him.
struct KnownSessions : Session {
  std::vector<Session> before;
  FIELDS_OF(Session, before)
};

OrderedMap<KnownSessions> LoadAll() {
  OrderedMap<KnownSessions> servers;
  // What cannot be read throws: whoever went on without it would begin as a new player.
  if (const auto text = ReadFile(SessionPath())) ReadJson(*text, servers);
  return servers;
}

std::vector<Session> ListOf(const KnownSessions& known) {
  std::vector<Session> sessions = known.before;
  if (known.IsThere()) sessions.insert(sessions.begin(), known);
  return sessions;
}

std::vector<Session> OthersThan(const std::string& userID, const std::string& server) {
  auto sessions = Session::Load(server);
  std::erase_if(sessions, [&](const Session& one) { return one.userID == userID; });
  return sessions;
}

bool KeepList(const std::string& server, std::vector<Session> sessions) {
  auto servers = LoadAll();
  servers.Remove(server);
  if (!sessions.empty()) {
    KnownSessions& known = servers[server];
    static_cast<Session&>(known) = sessions.front();
    known.before.assign(sessions.begin() + 1, sessions.end());
  }
  return ReplaceFile(SessionPath(), WriteJson(servers));
}

}  // namespace

std::vector<Session> Session::Load(const std::string& server) { return ListOf(LoadAll()[server]); }

bool Session::Keep(const std::string& server) const {
  auto sessions = OthersThan(userID, server);
  sessions.insert(sessions.begin(), *this);
  if (sessions.size() > mostSessions) sessions.pop_back();
  return KeepList(server, std::move(sessions));
}

void Session::Forget(const std::string& server) const {
  KeepList(server, OthersThan(userID, server));
}
