#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/core/TextValue.h"
#include "engine/system/Storage.h"
#include "server/Service.h"
#include "server/database/SqliteStore.h"
#include "server/program/HttpServer.h"
#include "server/program/Operator.h"
#include "server/program/PostgresStore.h"

namespace {

constexpr uint16_t usualPort = 8787;

const std::string usage =
    "veldan-server [--port NUMBER] [--store FILE|postgresql://...]            serves the game\n"
    "veldan-server [--store FILE|postgresql://...] COMMAND ...                does one of "
    "these:\n" +
    Operator::Usage();

std::unique_ptr<Store> OpenStore(const std::string& place) {
  if (place.starts_with("postgres")) return std::make_unique<PostgresStore>(place);
  return std::make_unique<SqliteStore>(place);
}

void Serve(Store& store, uint16_t port) {
  // Blocked in all threads that come after this; whoever ends the server is waited for here.
  sigset_t ends;
  sigemptyset(&ends);
  sigaddset(&ends, SIGINT);
  sigaddset(&ends, SIGTERM);
  pthread_sigmask(SIG_BLOCK, &ends, nullptr);
  Service service(store);
  const HttpServer server(service, port);
  std::printf("The server listens. A game joins it with VELDAN_SERVER=http://127.0.0.1:%d\n",
              server.Port());
  std::fflush(stdout);
  int signal = 0;
  sigwait(&ends, &signal);
}

}  // namespace

int main(int count, char** arguments) {
  try {
    std::vector<std::string> words(arguments + 1, arguments + count);
    // The address of a database holds its password, which all can read in a command line.
    const char* named = std::getenv("VELDAN_STORE");
    std::string place = named ? named : StorageFolder() + "/served.db";
    uint16_t port = usualPort;
    while (words.size() >= 2 && words[0].starts_with("--")) {
      if (words[0] == "--store")
        place = words[1];
      else if (words[0] != "--port" || !FromText(words[1], port))
        throw std::runtime_error(usage);
      words.erase(words.begin(), words.begin() + 2);
    }
    if (!words.empty() && words[0].starts_with("-")) throw std::runtime_error(usage);
    const std::unique_ptr<Store> store = OpenStore(place);
    if (words.empty())
      Serve(*store, port);
    else
      Operator::Run(*store, words, SystemDate());
    return 0;
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "%s\n", failure.what());
    return 1;
  }
}
