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

// With 10,000 players, each on a stage of his own; every hundredth is blocked.
void Populate(Store& store) {
  store.Run([](Database& database) {
    const std::string numbers =
        "WITH RECURSIVE numbers (number) AS "
        "(SELECT 1 UNION ALL SELECT number + 1 FROM numbers WHERE number < 10000) ";
    database.Run(
        numbers +
        "INSERT INTO accounts (id, created, writer, is_blocked) SELECT 'player' || number, "
        "0, 0, CASE WHEN number % 100 = 0 THEN 1 ELSE 0 END FROM numbers "
        "WHERE TRUE ON CONFLICT DO NOTHING");
    database.Run(numbers +
                 "INSERT INTO rankings (kind, server, account, score, reached, name, picture, "
                 "power, info) SELECT 'Stage', 'db2', 'player' || number, number, 0, "
                 "'player' || number, 'TierCostume000', '1', '' FROM numbers "
                 "WHERE TRUE ON CONFLICT DO NOTHING");
  });
}
const JsonValue lastOfAll = JsonValue::Object({{"server", "db2"}, {"stage", 0}});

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
  // Each asks for his place among 10,000 players, again and again.
  void Rank(int64_t count) {
    if (count > 0) Populate(place.store);
    for (int64_t number = 0; number < count; ++number)
      others.emplace_back([this](std::stop_token end) {
        TestPlayer guest(link);
        guest.SignInAsGuest();
        while (!end.stop_requested()) guest.Ask("fun_getMyStageRanking", lastOfAll);
      });
  }
};

// Saves of 8 KB from as many devices as there are threads, each on the disk before its answer. At
// least 1,500, 3,000 and 4,000 a second in a file, also while 64 others try passwords; 500, 1,500
// and 1,800 in PostgreSQL. While 64 others read the largest saves, 100, 500 and 3,000; while
// they ask for their places in the ranking, 300, 1,500 and 4,000.
template <class Place>
void SavingOnTheServer(benchmark::State& state) {
  static std::unique_ptr<Running<Place>> running;
  if (state.thread_index() == 0) {
    running = std::make_unique<Running<Place>>();
    running->link.Ask({.function = "ping"});
    running->Guess(state.range(0));
    running->Read(state.range(1));
    running->Rank(state.range(2));
  }
  std::unique_ptr<TestPlayer> player;
  const std::string text(8 << 10, 'x');
  int64_t number = 0;
  for (auto _ : state) {
    if (!player) {
      player = std::make_unique<TestPlayer>(running->link);
      player->SignInAsGuest();
      player->Read();
      player->Ask("takeName", JsonValue::Object({{"userName", player->id}}));
    }
    // A save that says the same again would never reach the disk.
    const JsonValue content =
        JsonValue::Object({{"userName", player->id}, {"number", ++number}, {"text", text}});
    if (player->Write(JsonValue::Object({{"Main", content}})) != Outcome::Done)
      state.SkipWithError("a save was not stored");
  }
  state.SetItemsProcessed(state.iterations());
  if (state.thread_index() == 0) running = nullptr;
}
BENCHMARK(SavingOnTheServer<OnSqlite>)
    ->ArgNames({"guessing", "reading", "ranking"})
    ->Args({0, 0, 0})
    ->Args({64, 0, 0})
    ->Args({0, 4, 0})
    ->Args({0, 64, 0})
    ->Args({0, 0, 64})
    ->Threads(1)
    ->Threads(8)
    ->Threads(64)
    ->UseRealTime();
BENCHMARK(SavingOnTheServer<OnPostgres>)
    ->ArgNames({"guessing", "reading", "ranking"})
    ->Args({0, 0, 0})
    ->Args({0, 0, 64})
    ->Threads(1)
    ->Threads(8)
    ->Threads(64)
    ->UseRealTime();

// What the last of 10,000 players waits for his place: 1.5 ms, and 10 in PostgreSQL.
template <class Place>
void PlaceOnTheServer(benchmark::State& state) {
  Running<Place> running;
  Populate(running.place.store);
  TestPlayer player(running.link);
  player.SignInAsGuest();
  for (auto _ : state)
    if (player.Ask("fun_getMyStageRanking", lastOfAll)[0]["myRanking"].ToInt() < 9901)
      state.SkipWithError("that is not his place");
}
BENCHMARK(PlaceOnTheServer<OnSqlite>)->UseRealTime();
BENCHMARK(PlaceOnTheServer<OnPostgres>)->UseRealTime();

}  // namespace
