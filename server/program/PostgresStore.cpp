#include "server/program/PostgresStore.h"

#include "server/database/Steps.h"
#include "server/program/PostgresConnection.h"

using namespace std::chrono_literals;

namespace {

constexpr int mostTries = 5;
// Players wait no longer for a database that is busy or has vanished.
constexpr auto patience = 6s;
constexpr auto longestStatement = 5s;
// Even where there are many players.
constexpr auto longestStep = 1h;
constexpr auto longestIdle = 30s;
// Operators' commands need one each.
constexpr int64_t keptForOperators = 5;
constexpr std::chrono::steady_clock::duration timeUntilOthersClose = 1s;

void TryUntil(std::chrono::steady_clock::time_point end, const std::function<void()>& transaction) {
  for (int tries = 1;; ++tries) {
    try {
      return transaction();
    } catch (const NothingDone&) {
      if (tries == mostTries || std::chrono::steady_clock::now() >= end) throw;
    }
  }
}

}  // namespace

PostgresStore::PostgresStore(std::string address, size_t most, bool mayBegin)
    : address(std::move(address)), most(most) {
  TryUntil(Clock::now() + longestStep, [&] {
    PostgresConnection(this->address, longestStep).Transact([&](Database& database) {
      // Servers that start at once wait for each other. Any number will do that is always the same.
      database.Run("SELECT pg_advisory_xact_lock(8787)");
      if (!mayBegin) ExpectGame(database);
      TakeSteps(database);
    });
  });
}

PostgresStore::~PostgresStore() = default;

void PostgresStore::Run(const std::function<void(Database&)>& work) {
  const auto end = Clock::now() + patience;
  TryUntil(end, [&] { Lend(end)->Transact(work); });
}

PostgresStore::Lent PostgresStore::Lend(Clock::time_point end) {
  const auto mayOpen = [&] { return !isOpening && open < most && Clock::now() >= nextOpening; };
  std::unique_lock lock(mutex);
  while (true) {
    if (!changed.wait_until(lock, end, [&] { return !idle.empty() || mayOpen() || isAway; }))
      throw DatabaseError("the database has too much to do");
    if (!idle.empty()) {
      Lent lent(idle.back().connection.release(), {this});
      idle.pop_back();
      return lent;
    }
    // It is enough that one now and then finds out whether the database is back.
    if (!mayOpen()) throw DatabaseError("the database cannot be reached");

    isOpening = true;
    const auto start = Clock::now();
    lock.unlock();
    std::unique_ptr<PostgresConnection> opened;
    try {
      opened = std::make_unique<PostgresConnection>(address, longestStatement);
    } catch (const DatabaseError&) {
    }
    lock.lock();
    isOpening = false;
    isAway = !opened && open == 0;
    changed.notify_all();
    if (opened && (open == 0 || opened->Spare() >= keptForOperators)) {
      ++open;
      // Not sooner: a server's threads all begin after it has said who hears the signals.
      if (!closer.joinable())
        closer = std::jthread([this](std::stop_token end) { CloseIdle(end); });
      return Lent(opened.release(), {this});
    }
    // Until then, those that are open have to do, or all learn at once that it is away.
    const auto now = Clock::now();
    nextOpening = now + (isAway ? now - start : timeUntilOthersClose);
  }
}

void PostgresStore::TakeBack(PostgresConnection* connection) {
  std::unique_ptr<PostgresConnection> back(connection);
  std::unique_lock lock(mutex);
  if (back->IsOpen()) {
    idle.push_back({std::move(back), Clock::now()});
  } else {
    // Whatever became of it has befallen those that lay idle, too.
    open -= 1 + idle.size();
    idle.clear();
    nextOpening = {};
  }
  lock.unlock();
  changed.notify_one();
}

void PostgresStore::CloseIdle(std::stop_token end) {
  std::unique_lock lock(mutex);
  while (!end.stop_requested()) {
    ending.wait_for(lock, end, longestIdle, [] { return false; });
    const auto before = Clock::now() - longestIdle;
    open -= std::erase_if(idle, [&](const Idle& one) { return one.since < before; });
  }
}
