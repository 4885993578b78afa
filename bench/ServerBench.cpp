#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>

#include "engine/system/Storage.h"
#include "server/HttpLink.h"
#include "server/Service.h"
#include "server/database/SqliteStore.h"
#include "server/program/HttpServer.h"
#include "tests/server/TestPlayer.h"

namespace {

// A server that lives as long as its clients.
struct Running {
  SqliteStore store{StorageFolder() + "/bench.db"};
  Service service{store};
  HttpServer server{service, 0};
  HttpLink link{"http://127.0.0.1:" + std::to_string(server.Port())};
};
std::unique_ptr<Running> running;

// At least 2,000 saves of 8 KB a second from 64 devices, each on the disk before its answer.
void SavingOnTheServer(benchmark::State& state) {
  if (state.thread_index() == 0) {
    running = std::make_unique<Running>();
    running->link.Ask({.function = "ping"});
  }
  std::unique_ptr<TestPlayer> player;
  const JsonValue save =
      JsonValue::Object({{"Main", JsonValue::Object({{"text", std::string(8 << 10, 'x')}})}});
  for (auto _ : state) {
    if (!player) {
      player = std::make_unique<TestPlayer>(running->link);
      player->SignInAsGuest();
      player->Read();
    }
    if (player->Write(save) != Outcome::Done) state.SkipWithError("a save was not stored");
  }
  state.SetItemsProcessed(state.iterations());
  if (state.thread_index() == 0) {
    running = nullptr;
    for (const char* end : {"", "-wal", "-shm"})
      std::filesystem::remove(StorageFolder() + "/bench.db" + end);
  }
}
BENCHMARK(SavingOnTheServer)->Threads(64)->UseRealTime();

}  // namespace
