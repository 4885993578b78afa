#include <benchmark/benchmark.h>

#include <filesystem>
#include <latch>
#include <thread>

#include "engine/system/Storage.h"
#include "server/HttpLink.h"
#include "server/Service.h"
#include "server/database/SqliteStore.h"
#include "server/functions/Functions.h"
#include "server/program/HttpServer.h"
#include "server/program/PostgresStore.h"
#include "tests/server/LentPostgres.h"
#include "tests/server/TestPlayer.h"

namespace {

class OnSqlite {
 public:
  ~OnSqlite() {
    for (const char* end : {"", "-wal", "-shm"}) std::filesystem::remove(path + end);
  }

 private:
  const std::string path = StorageFolder() + "/bench.db";

 public:
  SqliteStore store{path};
};

struct OnPostgres {
  static const std::string& Address() {
    static const LentPostgres postgres("-c fsync=on");
    return postgres.address;
  }
  PostgresStore store{Address()};
};

// A server that lives as long as its clients.
template <class Place>
struct Running {
  Place place;
  Service service{place.store};
  HttpServer server{service, 0};
  HttpLink link{"http://127.0.0.1:" + std::to_string(server.Port())};
  std::vector<std::jthread> others;

  // Not one after the other.
  ~Running() {
    for (std::jthread& other : others) other.request_stop();
  }
  // Each at an account after the other.
  void Guess(int64_t count) {
    for (int64_t number = 0; number < count; ++number)
      others.emplace_back([this, number](std::stop_token end) {
        for (int tries = 0; !end.stop_requested(); ++tries) {
          const std::string email = std::to_string(number) + "@" + std::to_string(tries);
          link.Ask({"identityAuthorize",
                    JsonValue::Object({{"email", email}, {"password", "correct horse"}}).ToText()});
        }
      });
  }
  // Each as much as a save can hold in one part, again and again.
  void Read(int64_t count) {
    const JsonValue text(std::string(largestSave * 2 / 3, 'x'));
    std::latch ready(count);
    for (int64_t number = 0; number < count; ++number)
      others.emplace_back([&](std::stop_token end) {
        TestPlayer guest(link);
        guest.SignInAsGuest();
        guest.Read();
        while (guest.Write(JsonValue::Object({{"Main", JsonValue::Object({{"text", text}})}})) !=
               Outcome::Done) {
        }
        ready.count_down();
        while (!end.stop_requested()) link.Ask({"readSave", R"({"server":2})", guest.session});
      });
    ready.wait();
  }
};

// Saves of 8 KB from as many devices as there are threads, each on the disk before its answer. At
// least 1,500, 3,000 and 4,000 a second in a file, also while 64 others try passwords; 500, 1,500
// and 1,800 in PostgreSQL. While 64 others read the largest saves, 100, 500 and 3,000.
template <class Place>
void SavingOnTheServer(benchmark::State& state) {
  static std::unique_ptr<Running<Place>> running;
  if (state.thread_index() == 0) {
    running = std::make_unique<Running<Place>>();
    running->link.Ask({.function = "ping"});
    running->Guess(state.range(0));
    running->Read(state.range(1));
  }
  std::unique_ptr<TestPlayer> player;
  const std::string text(8 << 10, 'x');
  int64_t number = 0;
  for (auto _ : state) {
    if (!player) {
      player = std::make_unique<TestPlayer>(running->link);
      player->SignInAsGuest();
      player->Read();
    }
    // A save that says the same again would never reach the disk.
    const JsonValue content = JsonValue::Object({{"number", ++number}, {"text", text}});
    if (player->Write(JsonValue::Object({{"Main", content}})) != Outcome::Done)
      state.SkipWithError("a save was not stored");
  }
  state.SetItemsProcessed(state.iterations());
  if (state.thread_index() == 0) running = nullptr;
}
BENCHMARK(SavingOnTheServer<OnSqlite>)
    ->ArgNames({"guessing", "reading"})
    ->Args({0, 0})
    ->Args({64, 0})
    ->Args({0, 4})
    ->Args({0, 64})
    ->Threads(1)
    ->Threads(8)
    ->Threads(64)
    ->UseRealTime();
BENCHMARK(SavingOnTheServer<OnPostgres>)
    ->ArgNames({"guessing", "reading"})
    ->Args({0, 0})
    ->Threads(1)
    ->Threads(8)
    ->Threads(64)
    ->UseRealTime();

}  // namespace
