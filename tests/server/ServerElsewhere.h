#pragma once

#include <chrono>
#include <filesystem>
#include <memory>
#include <string>
#include <thread>

#include "engine/system/Storage.h"
#include "game/server/identity/Session.h"
#include "server/HttpLink.h"
#include "server/Service.h"
#include "server/database/SqliteStore.h"
#include "server/program/HttpServer.h"
#include "tests/Environment.h"
#include "tests/server/TestPlayer.h"

// A server that runs for itself: every game of the test plays on it, and it may be away meanwhile.
class ServerElsewhere {
 public:
  void Leave() { server = nullptr; }
  void Return() { Return(service); }
  // With the data of another one.
  void Return(Service& other) {
    Leave();
    server = std::make_unique<HttpServer>(other, port);
  }
  // While nobody saves.
  void BackUp() const {
    for (const char* end : {"", "-wal"})
      std::filesystem::copy_file(File("served.db") + end, File("backup.db") + end);
  }
  // Comes back with the backup. That takes longer than a moment.
  void GoBack() {
    Leave();
    std::this_thread::sleep_for(std::chrono::seconds(1));
    backup = std::make_unique<SqliteStore>(File("backup.db"));
    restored = std::make_unique<Service>(*backup);
    Return(*restored);
  }

 private:
  static std::string File(const char* name) { return StorageFolder() + "/" + name; }

 public:
  SqliteStore store{File("served.db")};

 private:
  Service service{store};
  std::unique_ptr<SqliteStore> backup;
  std::unique_ptr<Service> restored;
  std::unique_ptr<HttpServer> server = std::make_unique<HttpServer>(service, 0);
  const uint16_t port = server->Port();

 public:
  const std::string address = "http://127.0.0.1:" + std::to_string(port);

 private:
  const Environment joined{"VELDAN_SERVER", address};
};

// Another device of the player who has signed in here.
class SecondDevice : private HttpLink, public TestPlayer {
 public:
  explicit SecondDevice(const std::string& server)
      : HttpLink(server), TestPlayer(static_cast<HttpLink&>(*this)) {
    session = Session::Load(server).at(0).session;
  }
};
